import { StyleSheet, View } from "react-native";
import { map_addr } from "#/i18n/ru/mode/customer/map_addr";
import { useAnnouncement } from "#/platform/window/announcement";
import { Text } from "../../kit/Text";

type Props = {
  /** The search is over, whether it has found an address or not. */
  isKnown: boolean;
  address: string | undefined;
};

/** The address at the pin. Always two lines high, so that the map doesn't jump at every answer. */
export function FoundAddress({ isKnown, address }: Props) {
  const state = isKnown ? map_addr.unresolved : map_addr.resolving;
  useAnnouncement(address ?? state);
  return (
    <View style={styles.found} aria-live="polite">
      {address !== undefined ? (
        <Text numberOfLines={2}>{address}</Text>
      ) : (
        <Text variant="secondary" color="textSecondary">
          {state}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ found: { minHeight: 42, justifyContent: "center" } });
