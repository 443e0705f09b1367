/*
 * Draws the top of the route card: a line about the crane if the route needs one, the title, and
 * the counts of points.
 */
import type { RouteView } from "@quorvel/contract/route";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

export function RouteHeading({ route }: { route: RouteView }) {
  const { colors } = useTheme();
  // The counts are taken ready from the summary, not worked out from the points. The short names
  // double as the keys that `fill` puts into the text, so they have to match its placeholders.
  const { totalPoints: total, pickupCount: pickup, dropoffCount: dropoff } = route.summary;
  return (
    <View style={styles.heading}>
      {route.craneRequired && <Text variant="secondaryStrong">Нужна погрузка краном</Text>}
      <View style={styles.row}>
        <Icon name="route" color={colors.brandPrimary} />
        <Text role="heading" variant="cardTitle" style={styles.text}>
          {task_route.title}
        </Text>
      </View>
      <Text variant="label" color="textSecondary">
        {fill(task_route.summary, { total, pickup, dropoff })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: space.line },
  row: { flexDirection: "row", alignItems: "center", gap: space.item },
  text: { flex: 1 },
});
