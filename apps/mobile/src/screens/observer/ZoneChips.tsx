import type { ObserverZone } from "@quorvel/contract/observer";
import { StyleSheet, View } from "react-native";
import { Tabs } from "../../ui/kit/Tabs";
import { size } from "../../ui/metrics";

type Props = {
  zones: readonly ObserverZone[];
  selectedCode: string | undefined;
  onChange: (code: string) => void;
  testPrefix: string;
};

/** Chooses the part of the country to look at. Keeps its place while the zones are on their way. */
export const ZoneChips = ({ zones, selectedCode = "", onChange, testPrefix }: Props) => (
  <View style={styles.row}>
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
);

const styles = StyleSheet.create({ row: { minHeight: size.touch } });
