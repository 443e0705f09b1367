import { StyleSheet, View } from "react-native";
import { map_addr } from "../../../i18n/ru/mode/customer/map_addr";
import { Text } from "../../kit/Text";

type Props = {
  /** Whether there is an address is known. */
  isKnown: boolean;
  address: string | undefined;
};

/** What stands at the pin. Always two lines high, so that the map doesn't jump at every answer. */
export const FoundAddress = ({ isKnown, address }: Props) => (
  <View style={styles.found} aria-live="polite">
    {address !== undefined ? (
      <Text numberOfLines={2}>{address}</Text>
    ) : (
      <Text variant="secondary" color="textSecondary">
        {isKnown ? map_addr.unresolved : map_addr.resolving}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({ found: { minHeight: 42, justifyContent: "center" } });
