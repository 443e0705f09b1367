import type { LegalDocType } from "@quorvel/contract/legal-documents";
import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { legal } from "#/i18n/ru/legal";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size } from "#/ui/metrics";

type Props = {
  label: string;
  checked: boolean;
  onPress: () => void;
  testID: string;
  /** The document that the user agrees to. */
  docType: Extract<LegalDocType, keyof typeof legal.doc_type_labels>;
  readLabel: string;
  readTestID: string;
};

/** A box to tick for a consent that is needed to go on, with a link to its document. */
export function ConsentBox({ docType, readLabel, readTestID, ...box }: Props) {
  const navigation = useNavigation();
  const read = () =>
    navigation.navigate("PolicyDoc", { docType, title: legal.doc_type_labels[docType] });
  return (
    <View>
      <CheckboxRow {...box} />
      <Touchable role="link" onPress={read} testID={readTestID} style={styles.read}>
        <Text variant="secondaryStrong" color="brandText">
          {readLabel}
        </Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  // In line with the label's text, and closer to it than a finger's height would allow.
  read: {
    alignSelf: "flex-start",
    justifyContent: "center",
    minHeight: size.touch,
    marginLeft: 34,
    marginTop: -12,
  },
});
