/*
 * Collects a reason, a description and photos, and sends them as a new dispute. The values live in
 * the draft behind useDisputeForm, not in this component; each field edits them through change,
 * and the first missing one comes back as gate. While there is a gate or a photo is uploading, the
 * submit button is disabled, and a tap on the gate row leads to the field concerned. Sending goes
 * through sendWithoutLost, which gets the form's photo name and the call that opens the dispute.
 */
import { DisputeReasonSchema } from "@quorvel/contract/disputes";
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { create } from "#/i18n/ru/mode/customer/create";
import { dispute_open } from "#/i18n/ru/mode/customer/dispute_open";
import { moveFocus } from "#/platform/window/focus";
import { useIsPhotoOnItsWay } from "#/screens/shared/photos/formPhotos";
import { sendWithoutLost } from "#/screens/shared/photos/sendWithoutLost";
import { DisputePhotoUploader } from "#/screens/shared/task/DisputePhotoUploader";
import { DisputePolicyLink } from "#/screens/shared/task/DisputePolicyLink";
import { usePlaces } from "#/ui/form/usePlaces";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Input } from "#/ui/kit/Input";
import { type Reveal, ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { GateRow } from "#/ui/notices/GateRow";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { PinnedPerformer } from "../stage/PinnedPerformer";
import { useScreenTask } from "../stage/useScreenTask";
import { claimPhotos, useCustDisputeDraftStore } from "./draft";
import { type DisputeGate, useDisputeForm } from "./useDisputeForm";
import { useDisputeOpening } from "./useDisputeOpening";

/**
 * The input counts raw characters up to this limit, while the lower limit in useDisputeForm counts
 * trimmed text. 28 letters and 4 trailing spaces are 32 characters here, but the gate still asks
 * for 2 more.
 */
const LONGEST_DESCRIPTION = 500;
const MOST_PHOTOS = 5;

/** Opens a dispute about a finished or a running task. Works even if the task can't be loaded. */
export function CustDisputeOpenScreen() {
  // taskId is there even when task is undefined. The form, its draft and the sending need only the
  // id; the complaint banner and the task summary are left out until the task is loaded.
  const { taskId, task } = useScreenTask();
  const complaint = task?.abortComplaintReasonCode ?? null;
  // While the task is loading, complaint is null and nothing is preset. Once it turns out to have
  // a complaint, the flag changes and the form's effect runs again; it fills in the reason only if
  // the customer hasn't chosen one.
  const { form, change, gate } = useDisputeForm(taskId, complaint !== null);
  const opening = useDisputeOpening(taskId, task?.status === "disputed");
  // The upload check, the uploader and sendWithoutLost must all get this same name, or the button
  // wouldn't wait for this form's photos.
  const photosOf = claimPhotos(taskId);
  const isUploading = useIsPhotoOnItsWay(photosOf);
  // React runs this after the layout effect in useDisputeForm, so the draft of the task being
  // opened has been renewed by then.
  useEffect(() => useCustDisputeDraftStore.getState().purgeExpired(taskId), [taskId]);

  const reveal = useRef<Reveal>(null);
  const { place, find } = usePlaces<DisputeGate["place"]>();
  // Both places that a gate can name are registered below with place(), on the group of reasons
  // and on the view around the description. A new kind of gate needs such a view too; without it
  // the tap does nothing.
  const leadTo = (missing: DisputeGate) => {
    const target = find(missing.place);
    if (!target) return;
    // Scrolls first and then moves the focus, so both end at the same field.
    reveal.current?.(target);
    moveFocus(target);
  };

  // The uploader reports photo keys and file addresses through two separate edits. Each is a
  // function applied to the draft as it is at that moment, so the second doesn't undo the first,
  // and an upload that ends late doesn't bring back old values.
  return (
    <InnerScreen title={dispute_open.title}>
      <ScreenScroll
        reveal={reveal}
        pinned={<PinnedPerformer task={task} />}
        bar={
          <>
            {opening.error !== null && <InlineNotice tone="error" title={opening.error} />}
            {gate && (
              <GateRow
                isCalm
                message={gate.message}
                hint={create.gate_hint_tap}
                onPress={() => leadTo(gate)}
                testID="cust-dispute-gate"
              />
            )}
            <Button
              label={isUploading ? "Загружаем фото…" : dispute_open.submit}
              variant="danger"
              disabled={gate !== undefined || isUploading}
              loading={opening.isPending}
              onPress={() => sendWithoutLost(photosOf, () => opening.ask(form))}
              testID="cust-dispute-submit"
            />
          </>
        }
      >
        {complaint && (
          <InfoBanner
            text={fill(dispute_open.from_complaint_notice, {
              reason: dispute_open.complaint_reasons[complaint],
            })}
            testID="cust-dispute-from-complaint"
          />
        )}
        <View
          ref={place("reason")}
          role="radiogroup"
          aria-label={dispute_open.reason_label}
          style={styles.reasons}
        >
          <Text variant="label" color="textSecondary">
            {dispute_open.reason_label}
          </Text>
          {DisputeReasonSchema.options.map((reason) => (
            <ChoiceRow
              key={reason}
              label={dispute_open.reasons[reason]}
              chosen={reason === form.reason}
              onPress={() => change(() => ({ reason }))}
              testID={`cust-dispute-reason-${reason}`}
            />
          ))}
        </View>
        <View ref={place("description")}>
          <Input
            label={dispute_open.description_label}
            multiline
            numberOfLines={5}
            maxLength={LONGEST_DESCRIPTION}
            value={form.description}
            onChangeText={(description) => change(() => ({ description }))}
            testID="cust-dispute-description"
          />
        </View>
        <Card style={styles.photos}>
          <Text variant="bodyStrong">{dispute_open.photos_label}</Text>
          <Text variant="label" color="textSecondary">
            {dispute_open.photos_hint}
          </Text>
          <DisputePhotoUploader
            role="customer"
            taskId={taskId}
            form={photosOf}
            value={form.photos}
            onChange={(edit) => change(({ photos }) => ({ photos: edit(photos) }))}
            urisByKey={form.photoUris}
            onUrisByKeyChange={(edit) =>
              change(({ photoUris }) => ({ photoUris: edit(photoUris) }))
            }
            maxPhotos={MOST_PHOTOS}
            isSending={opening.isPending}
          />
        </Card>
        <DisputePolicyLink testID="cust-dispute-open-policy-link" />
        {task && <TaskSummaryBlock task={task} showMap />}
      </ScreenScroll>
    </InnerScreen>
  );
}

const styles = StyleSheet.create({
  reasons: { gap: space.item },
  photos: { gap: space.item },
});
