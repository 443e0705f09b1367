/*
 * Shows the performer's side of the dispute: an automatic acceptance, no answer yet, or the answer
 * with its time. The frame and title are the same in all three cases.
 */
import type { TaskViewDispute } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { formatScheduledHuman } from "#/i18n/schedule";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";

export function PerformerResponseCard({ dispute }: { dispute: TaskViewDispute }) {
  return (
    <CardWithHeader title={dispute_view.performer_response}>
      <Response dispute={dispute} />
    </CardWithHeader>
  );
}

function Response({ dispute }: { dispute: TaskViewDispute }) {
  const { autoResolvedByPerformerAccept: agreed, performerResponse: response } = dispute;
  // Checked before the response, so an automatic acceptance is told as such whether or not a
  // response exists.
  if (agreed) return <Text>{dispute_view.performer_auto_accepted}</Text>;
  if (!response) return <Text color="textSecondary">{dispute_view.no_response_yet}</Text>;
  const when = lowerFirst(formatScheduledHuman(new Date(response.respondedAt)));
  // A response may have no comment; then its time alone shows that the performer has answered.
  return (
    <>
      {response.comment ? <Text>{response.comment}</Text> : null}
      <Text variant="label" color="textSecondary">
        {fill(dispute_view.performer_response_at, { when })}
      </Text>
    </>
  );
}
