/*
 * Shows a running clock from the start of the work and, below it, the local time of that start. A
 * missing or unreadable start gives a still "00:00:00" without the hint.
 */
import { StyleSheet } from "react-native";
import { fill } from "../../../../i18n/fill";
import { in_progress } from "../../../../i18n/ru/mode/performer/in_progress";
import { formatLocalHHmm } from "../../../../i18n/schedule";
import { Card } from "../../../../ui/kit/Card";
import { Text } from "../../../../ui/kit/Text";
import { useNow } from "../../../../ui/useNow";

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, "0");

/** "01:02:03"; a start that lies ahead hasn't begun to count. */
function formatElapsed(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000));
  // Each part is left fractional here, and twoDigits rounds it down. 3723 seconds give 1.03, 2.05
  // and 3, hence "01:02:03".
  return [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(twoDigits).join(":");
}

/** How long the performer has been at it. It alone is drawn anew every second. */
export function ElapsedCard({ startedAt }: { startedAt: string | null }) {
  // Date.parse of an empty string is NaN, so null and a malformed date take the same path.
  const start = Date.parse(startedAt ?? "");
  const isRunning = !Number.isNaN(start);
  const now = useNow(1000, isRunning ? undefined : 0);
  return (
    <Card style={styles.card}>
      <Text variant="hero" color="brandPrimary" style={styles.time}>
        {formatElapsed(isRunning ? now - start : 0)}
      </Text>
      {isRunning && (
        <Text variant="label" color="textSecondary">
          {fill(in_progress.started_at_hint, { time: formatLocalHHmm(new Date(start)) })}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: "center", gap: 4 },
  time: { fontVariant: ["tabular-nums"] },
});
