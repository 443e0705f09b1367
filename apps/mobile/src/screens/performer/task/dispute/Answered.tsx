import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { formatScheduledHuman } from "#/i18n/schedule";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { useNow } from "#/ui/useNow";
import { YourResponseCard } from "./cards";
import { netOfShare } from "./share";

type Props = {
  task: TaskPerformerAcceptedView;
  dispute: NonNullable<TaskPerformerAcceptedView["dispute"]>;
};

/** The performer's answer after it was sent, and what happens next. */
export function Answered({ task, dispute }: Props) {
  const { partialOffer: offer } = dispute;
  return (
    <>
      <YourResponseCard dispute={dispute} />
      {offer ? (
        <CardWithHeader title={texts.partial_offered_label}>
          <Text>
            {fill(texts.partial_offered_share, {
              share: `${offer.share}%`,
              amount: netOfShare(task, offer.share),
            })}
          </Text>
          <OfferState offer={offer} />
        </CardWithHeader>
      ) : (
        <Text color="textSecondary" style={{ textAlign: "center" }}>
          {texts.already_responded_hint}
        </Text>
      )}
    </>
  );
}

function OfferState({ offer }: { offer: NonNullable<Props["dispute"]["partialOffer"]> }) {
  const deadline = Date.parse(offer.deadline);
  const isPending = useNow(30_000, deadline) < deadline && offer.rejectedAt === null;
  return (
    <Text variant="label" color="textSecondary">
      {isPending
        ? fill(texts.partial_offered_waiting, {
            when: lowerFirst(formatScheduledHuman(new Date(deadline))),
          })
        : texts.partial_offered_rejected}
    </Text>
  );
}
