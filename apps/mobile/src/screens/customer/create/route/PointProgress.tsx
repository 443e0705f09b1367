/*
 * Shows in a card's header how far a point is filled in: a count while something is missing, a
 * check mark once nothing is. The figures are worked out from the draft on the fly and not stored,
 * so they follow each edit.
 */
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { routePointCompletion } from "./routeProgress";

const texts = cargo_form.point_progress;

/** How many of the point's required fields are filled in. */
export function PointProgress({ index }: { index: number }) {
  const { colors } = useTheme();
  // Returns finished text or null, not the progress object, so zustand renders again only when the
  // text changes. With 3 of 5 filled in it is the count text, with 5 of 5 it is null, which
  // selects the check mark below.
  const missing = useCustCreateDraft((draft) => {
    const point = draft.routePoints[index];
    if (!point) return null;
    const progress = routePointCompletion(point, index, draft.routePoints, taskPoint(draft));
    return progress.filled === progress.total ? null : fill(texts.count, progress);
  });
  if (missing === null) {
    return (
      <View role="img" aria-label={texts.complete} testID={`cust-create-route-complete-${index}`}>
        <Icon name="check" color={colors.brandAccent} />
      </View>
    );
  }
  return (
    <View
      style={[styles.badge, { backgroundColor: colors.card }]}
      testID={`cust-create-route-progress-${index}`}
    >
      <Text variant="badge" style={styles.figures}>
        {missing}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: radius.badge },
  figures: { fontVariant: ["tabular-nums"] },
});
