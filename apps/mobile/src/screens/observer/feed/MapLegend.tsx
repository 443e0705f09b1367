/*
 * Provides the map's legend and the words that count the tasks. The two are separate because the
 * counter is also used without the legend: `ObserverFeedScreen` creates it once and gives it
 * either to the map or to the head of the list.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { pluralCount } from "#/i18n/pluralCount";
import { observer } from "#/i18n/ru/mode/observer";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const { feed: texts } = observer;

/**
 * Repeats the colour names of `statusColor` by hand. No type ties the two together, so a colour
 * changed there has to be changed here as well, or the legend would explain the wrong one.
 */
const entries = [
  { color: "brandPrimary", label: texts.legend_available },
  { color: "info", label: texts.legend_in_progress },
  { color: "success", label: texts.legend_completed },
] as const;

type LegendProps = {
  /** Shows only `children`, without the colours. */
  isShort: boolean;
  /**
   * For reading only: the legend lets touches through, so a button in here couldn't be pressed.
   */
  children: ReactNode;
};

/** Explains the colours of the pins' badges, after `children`. */
export function MapLegend({ isShort, children }: LegendProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.legend, { backgroundColor: colors.card, borderColor: colors.border }]}>
      {children}
      {!isShort &&
        entries.map(({ color, label }) => (
          <View key={color} style={styles.entry}>
            <View style={[styles.dot, { backgroundColor: colors[color] }]} />
            <Text variant="small" color="textSecondary">
              {label}
            </Text>
          </View>
        ))}
    </View>
  );
}

/**
 * Russian needs three forms: 1 and 21 take `one`, 3 takes `few`, 5 and 11 take `many`.
 */
const forms = { one: texts.counter_one, few: texts.counter_few, many: texts.counter_many };

/**
 * `isLoading` replaces the number, which would otherwise read as none before the first answer.
 * `isFailed` replaces nothing and adds a second text.
 */
type CounterProps = { count: number; isLoading: boolean; isFailed: boolean };

/** How many tasks there are. After a failure this may be none, so the failure is told beside it. */
export const TaskCounter = ({ count, isLoading, isFailed }: CounterProps) => (
  <>
    <Text variant="bodyStrong">
      {isLoading ? texts.counter_pending : pluralCount(count, forms)}
    </Text>
    {isFailed && (
      <Text variant="label" color="danger" role="alert">
        {texts.load_failed}
      </Text>
    )}
  </>
);

/**
 * `pointerEvents` leaves the map under the legend free to be dragged and tapped.
 */
const styles = StyleSheet.create({
  legend: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    alignSelf: "flex-start",
    columnGap: 10,
    marginHorizontal: space.screen,
    paddingVertical: space.line,
    paddingHorizontal: space.row,
    borderRadius: radius.control,
    borderWidth: StyleSheet.hairlineWidth,
    pointerEvents: "none",
  },
  entry: { flexDirection: "row", alignItems: "center", gap: 4 },
  dot: { width: 8, height: 8, borderRadius: radius.full },
});
