import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { Accordion } from "#/ui/kit/Accordion";
import { Icon } from "#/ui/kit/Icon";
import { Meter } from "#/ui/kit/Meter";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { arrived: number; total: number; children: ReactNode };

/** How many stops the carrier has reached. A press shows them. */
export function StopsBehind({ arrived, total, children }: Props) {
  const { colors } = useTheme();
  const hasStops = Children.count(children) > 0;
  const line = (
    <View style={styles.line}>
      {arrived > 0 && <Icon name="check-circle" color={colors.success} />}
      <Text variant="secondaryStrong" style={styles.text}>
        {fill(task_route.progress, { arrived, total })}
      </Text>
    </View>
  );
  return (
    <View style={hasStops && styles.foldable}>
      {hasStops ? (
        <Accordion header={line} testID="task-route-done">
          {children}
        </Accordion>
      ) : (
        line
      )}
      <View aria-hidden style={styles.meter}>
        <Meter pct={(100 * arrived) / total} color="success" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: space.item },
  text: { flex: 1 },
  // The line is as high as a finger needs. This takes back the gap that it leaves above the text.
  foldable: { marginTop: -space.row },
  meter: { marginTop: space.line },
});
