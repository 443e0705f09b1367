/*
 * Lays out the time worked beside whatever the caller passes as children. The row itself holds no
 * clock: the ticking value lives in the inner component, so a tick doesn't render the children
 * again.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { in_progress } from "#/i18n/ru/mode/performer/in_progress";
import { formatLocalHHmm } from "#/i18n/schedule";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useNow } from "#/ui/useNow";

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, "0");

/** "01:02:03"; zero while the start lies ahead. */
function formatElapsed(ms: number): string {
  // The lower bound of zero covers a phone whose clock is behind the start time, which would
  // otherwise give negative parts.
  const seconds = Math.max(0, Math.floor(ms / 1000));
  // Hours aren't wrapped into days: 90061 seconds become "25:01:01".
  return [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(twoDigits).join(":");
}

type Props = {
  startedAt: string | null;
  /** Beside the clock. */
  children: ReactNode;
};

export const ElapsedRow = ({ startedAt, children }: Props) => (
  <View style={styles.row}>
    <Elapsed startedAt={startedAt} />
    <View style={styles.beside}>{children}</View>
  </View>
);

/** How long the performer has been working. Only this part is drawn again every second. */
function Elapsed({ startedAt }: Pick<Props, "startedAt">) {
  const start = Date.parse(startedAt ?? "");
  // A null or unreadable start parses to NaN. The clock then shows zero, and the hint is left out,
  // as there is no time to format.
  const isRunning = !Number.isNaN(start);
  const now = useNow(1000, isRunning ? undefined : 0);
  return (
    <View>
      <Text variant="hero" color="brandPrimary" style={styles.time}>
        {formatElapsed(isRunning ? now - start : 0)}
      </Text>
      {isRunning && (
        <Text variant="label" color="textSecondary">
          {fill(in_progress.started_at_hint, { time: formatLocalHHmm(new Date(start)) })}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // In large type the button goes below the clock.
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.block },
  beside: { flexGrow: 1 },
  time: { fontVariant: ["tabular-nums"] },
});
