import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import type { ReactNode } from "react";
import { common } from "#/i18n/ru/common";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { DisputePhotoUploader } from "#/screens/shared/task/DisputePhotoUploader";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { InPlace } from "#/ui/kit/InPlace";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { NetAmount } from "../../cards/NetAmount";
import { SelfieRequest } from "./SelfieRequest";
import { editShare, netOfShare, readShare } from "./share";
import { type DisputeAnswer, SHORTEST_RESPONSE } from "./useDisputeAnswer";

type Props = { task: TaskPerformerAcceptedView; answer: DisputeAnswer };

/** The three ways to answer a claim, one at a time. */
export function AnswerForm(props: Props) {
  switch (props.answer.mode) {
    case "choose":
      return <Choice {...props} />;
    case "partial":
      return <PartialOffer {...props} />;
    case "dispute":
      return <Contest {...props} />;
  }
}

function Choice({ answer }: Props) {
  const askToAgree = () =>
    AppDialog.alert(texts.accept_confirm_title, texts.accept_confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: texts.accept_btn, style: "destructive", onPress: answer.agree },
    ]);
  return (
    <Buttons answer={answer}>
      <Button
        label={texts.accept_btn}
        variant="secondary"
        disabled={answer.isSending}
        onPress={askToAgree}
        testID="perf-dispute-accept"
      />
      <Button
        label={texts.partial_btn}
        variant="secondary"
        disabled={answer.isSending}
        onPress={() => answer.switchTo("partial")}
        testID="perf-dispute-partial-switch"
      />
      <Button
        label={texts.dispute_btn}
        onPress={() => answer.switchTo("dispute")}
        testID="perf-dispute-switch"
      />
    </Buttons>
  );
}

function PartialOffer({ task, answer }: Props) {
  const share = readShare(answer.share);
  return (
    <Card style={{ gap: space.row }}>
      <Text role="heading" variant="cardTitle">
        {texts.partial_title}
      </Text>
      <Text variant="secondary" color="textSecondary">
        {texts.partial_body}
      </Text>
      <Input
        label={texts.partial_share_label}
        value={answer.share}
        onChangeText={(text) => answer.setShare(editShare(text))}
        placeholder={texts.partial_share_placeholder}
        keyboardType="number-pad"
        testID="perf-dispute-partial-share"
      />
      {share !== null && (
        <>
          <NetAmount label={texts.partial_net_label} amount={`${netOfShare(task, share)}\u00A0₽`} />
          <Text variant="label" color="textSecondary">
            {texts.partial_net_hint}
          </Text>
        </>
      )}
      <Buttons answer={answer}>
        <Button
          label={answer.isSending ? texts.submitting : texts.partial_submit_btn}
          disabled={share === null}
          loading={answer.isSending}
          onPress={() => share !== null && answer.offer(share)}
          testID="perf-dispute-partial-submit"
        />
        <Button
          label={texts.partial_cancel_btn}
          variant="secondary"
          disabled={answer.isSending}
          onPress={() => answer.switchTo("choose")}
          testID="perf-dispute-partial-cancel"
        />
      </Buttons>
    </Card>
  );
}

function Contest({ task, answer }: Props) {
  return (
    <>
      {task.dispute?.complaintReasonCode === "wrong_person" && <SelfieRequest answer={answer} />}
      <Card style={{ gap: space.row }}>
        <Input
          label={texts.response_label}
          value={answer.response}
          onChangeText={answer.setResponse}
          placeholder={texts.response_placeholder}
          multiline
          numberOfLines={6}
          maxLength={1000}
          testID="perf-dispute-response"
        />
        <Text variant="label">{texts.photos_label}</Text>
        <Text variant="label" color="textSecondary">
          {texts.photos_hint}
        </Text>
        <DisputePhotoUploader taskId={task.id} {...answer.photos} />
        <Buttons answer={answer}>
          <Button
            label={contestLabel(answer)}
            disabled={answer.isUploading || answer.response.trim().length < SHORTEST_RESPONSE}
            loading={answer.isSending}
            onPress={answer.contest}
            testID="perf-dispute-submit"
          />
          <Button
            label={common.back}
            variant="ghost"
            disabled={answer.isSending}
            onPress={() => answer.switchTo("choose")}
            testID="perf-dispute-back-to-choice"
          />
        </Buttons>
      </Card>
    </>
  );
}

/** An error stands right above the buttons, where the performer has just pressed one. */
const Buttons = ({ answer, children }: Pick<Props, "answer"> & { children: ReactNode }) => (
  <InPlace stage={answer.error ?? undefined} style={{ gap: space.row }}>
    {answer.error !== null && (
      <Text color="danger" role="alert">
        {answer.error}
      </Text>
    )}
    {children}
  </InPlace>
);

function contestLabel({ isSending, isUploading }: DisputeAnswer): string {
  if (isSending) return texts.submitting;
  return isUploading ? "Загружаем фото…" : texts.submit_btn;
}
