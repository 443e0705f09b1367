import type { ObserverZone } from "@quorvel/contract/observer";
import { ScrollView, StyleSheet, View } from "react-native";
import { Tabs } from "#/ui/kit/Tabs";
import { size } from "#/ui/metrics";

type Props = {
  zones: readonly ObserverZone[];
  selectedCode: string | undefined;
  onChange: (code: string) => void;
  testPrefix: string;
};

/**
 * Chooses the zone to look at. It scrolls on one line to leave room for what lies below, and keeps
 * its height while the zones load.
 */
export const ZoneChips = ({ zones, selectedCode = "", onChange, testPrefix }: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.row}
    contentContainerStyle={styles.whole}
  >
    <View style={styles.zones}>
      <Tabs
        tabs={zones.map(({ code, name, scopeType }) => ({
          key: code,
          label: name,
          testID: `${testPrefix}-${scopeType}`,
        }))}
        value={selectedCode}
        onChange={onChange}
        testPrefix={testPrefix}
      />
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0, minHeight: size.touch },
  whole: { flexGrow: 1 },
  // The line below the zones spans the whole screen.
  zones: { flexGrow: 1, justifyContent: "flex-end" },
});
