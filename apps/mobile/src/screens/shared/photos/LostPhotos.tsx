/*
 * Shows the message of a failed upload as an alert, next to a retry button. The caller words the
 * message and does the sending in `onSendAgain`.
 */
import { StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";

type Props = { text: string; onSendAgain: () => void; testID?: string };

/** Tells that an upload has failed, and lets the user repeat it without taking a new photo. */
export const LostPhotos = ({ text, onSendAgain, testID }: Props) => (
  <View style={styles.row}>
    <Text variant="secondary" color="danger" role="alert" testID={testID} style={styles.text}>
      {text}
    </Text>
    <Touchable onPress={onSendAgain} testID={testID && `${testID}-retry`} style={styles.again}>
      <Text variant="secondaryStrong" color="brandText">
        {common.retry}
      </Text>
    </Touchable>
  </View>
);

/**
 * The text starts from a width of 180 and takes what is left. If the button doesn't fit beside
 * that, it wraps onto a line below.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  again: { minHeight: size.touch, justifyContent: "center" },
});
