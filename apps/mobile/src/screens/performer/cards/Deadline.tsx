import { fill } from "#/i18n/fill";
import { Text } from "#/ui/kit/Text";
import { useNow } from "#/ui/useNow";
import { formatLeft } from "./countdown";

type Props = {
  at: string;
  /** Shown before the deadline; `{{time}}` becomes the time left. */
  left: string;
  /** Shown after the deadline, or when it can't be read. */
  over: string;
  testID: string;
};

/** Counts down to a deadline, second by second. */
export function Deadline({ at, left, over, testID }: Props) {
  const deadline = Date.parse(at);
  const leftMs = deadline - useNow(1000, deadline);
  return (
    <Text
      variant="secondaryStrong"
      color="payoutText"
      testID={testID}
      style={{ fontVariant: ["tabular-nums"] }}
    >
      {leftMs > 0 ? fill(left, { time: formatLeft(leftMs) }) : over}
    </Text>
  );
}
