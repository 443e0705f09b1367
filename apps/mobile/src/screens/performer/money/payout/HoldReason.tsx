import type { PayoutHoldCategory } from "@quorvel/contract/payouts";
import { useHoldPolicy } from "#/api/payouts";
import { InlineNotice } from "#/ui/notices/InlineNotice";

/**
 * Why the money is held. The server explains only the performer's next payout: its words fit this
 * one if both are held for the same reason.
 */
export function HoldReason({ category }: { category: PayoutHoldCategory | null }) {
  const policy = useHoldPolicy().data;
  if (policy?.bestCaseCategory !== category) return null;
  return <InlineNotice tone="info" title={policy.explanation} />;
}
