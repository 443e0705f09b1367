import type { PayoutHoldCategory } from "@quorvel/contract/payouts";
import { useHoldPolicy } from "#/api/payouts";
import { InlineNotice } from "#/ui/notices/InlineNotice";

/** Why the money is held. The server tells it of the performer's next payout, so mostly also of this one. */
export function HoldReason({ category }: { category: PayoutHoldCategory | null }) {
  const policy = useHoldPolicy().data;
  if (policy?.bestCaseCategory !== category) return null;
  return <InlineNotice tone="info" title={policy.explanation} />;
}
