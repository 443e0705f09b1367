/*
 * Drives the form of one handover. Its fields and photos live in the kept store, and its slow
 * steps run as mutations keyed by the handover, so a screen that is opened again finds both the
 * input and the progress. A save checks the draft, finds the position, builds the fact and records
 * it in the outbox. Only after that does the form let go of its photos and close, and the sync is
 * triggered; a failure before that leaves the form as it was.
 */
import { CargoFactRequestSchema } from "@quorvel/contract/cargo";
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useSendOnce } from "#/api/request/useSendOnce";
import { record } from "#/api/sending/record";
import { NoRoomError } from "#/base/errors";
import { serverNow } from "#/base/serverClock";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { triggerOutboxSync } from "#/offline/sync";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { getDevicePosition } from "#/ui/geo/devicePosition";
import { takeProofPhoto, useRecoveredProof } from "../../photos/proofPhoto";
import { type FactDraft, isDamage, missingIn } from "./factDraft";
import { type Handover, useFactKeeping } from "./keptFacts";
import { factTexts } from "./texts";

const PHOTO_FAILURE = { title: "Фото", text: "Не удалось сохранить фотографию" };

type Props = Handover & { expected: number | null; onPhotosPending: () => void };

/** The performer's record of one handover, until it is in the outbox. */
export function useFactForm({ taskId, seq, kind, expected, onPhotosPending }: Props) {
  const handover = { taskId, seq, kind };
  const { form, change, empty } = useFactKeeping(handover);
  const { draft, photos } = form;
  // Saving and taking a photo are separate steps, so that isSaving can tell them apart while busy
  // covers both.
  const { run, isRunning: isSaving } = useFactStep(handover, "save");
  const camera = useFactStep(handover, "photo");
  const sendOnce = useSendOnce();

  const edit = (fields: Partial<FactDraft>) =>
    change(({ draft: held, showsRemarks }) => {
      const changed = { ...held, ...fields };
      // The remarks open only when this very edit sets the condition to a damage. Changing the
      // places of a damaged cargo later doesn't reopen remarks that the user has folded, and no
      // edit closes them.
      const asksForRemarks = fields.condition !== undefined && isDamage(changed);
      return { draft: changed, showsRemarks: showsRemarks || asksForRemarks };
    });

  // Names the handover for the camera, for example "cargo 7 1 received". Taking and recovering a
  // photo use the same name, so a recovered one reaches the form it was meant for.
  const place = `cargo ${taskId} ${seq} ${kind}`;
  // Appends to the form as the store holds it at that moment. The photos of this render may be out
  // of date by the time the camera returns.
  const hold = (uri: string) => change((held) => ({ photos: [...held.photos, uri] }));
  const addPhoto = () =>
    camera.run(async () => {
      const uri = await takeProofPhoto({ place, ...PHOTO_FAILURE });
      if (uri) hold(uri);
    });
  useRecoveredProof(place, hold);

  const removePhoto = (uri: string) => {
    // Only the address is removed here. The store's subscription then sees that no form holds it
    // and has the copy discarded.
    const remove = () => change((held) => ({ photos: held.photos.filter((each) => each !== uri) }));
    AppDialog.alert(create.photos_remove_confirm_title, undefined, [
      { text: common.cancel, style: "cancel" },
      { text: create.photos_remove_confirm_ok, style: "destructive", onPress: remove },
    ]);
  };

  const save = () => {
    // What is missing comes back as the arguments of a dialog, and the save ends before any step
    // has started.
    const missing = missingIn(kind, draft, expected, photos.length);
    if (missing) return AppDialog.alert(...missing);
    run(async () => {
      try {
        // The position is awaited before record is called, so a failed lookup or an invalid fact
        // puts nothing in the outbox.
        await sendOnce([draft, photos], async (id) =>
          record(await factOf({ ...handover, id, draft, photos })),
        );
      } catch (error) {
        // The error ends here, so the mutation itself succeeds. Returning skips the lines that
        // close the form, and the user can try again with the same fields and photos.
        console.warn("[cargo-fact] not recorded:", error);
        return AppDialog.alert(
          factTexts[kind].action,
          error instanceof NoRoomError
            ? apiErrorMessage(error)
            : "Не удалось сохранить отметку. Проверьте поля и доступ к геолокации.",
        );
      }
      // From here on the outbox has the photos' addresses. If the form dropped them before the
      // fact was recorded, nothing would hold the copies any more and they would be deleted.
      if (photos.length > 0) onPhotosPending();
      // The other fields stay, so that a fact which the server refuses can be recorded again.
      change(() => ({ photos: [], isOpen: false }));
      triggerOutboxSync();
    });
  };

  return {
    ...form,
    isSaving,
    busy: isSaving || camera.isRunning,
    ...{ edit, addPhoto, removePhoto, save },
    cancel: empty,
    // Changes nothing but the flag, so fields kept from an earlier visit appear again. Cancelling,
    // in contrast, resets the whole form.
    open: () => change(() => ({ isOpen: true })),
    toggleRemarks: () => change(({ showsRemarks }) => ({ showsRemarks: !showsRemarks })),
  };
}

/** Runs a step that takes a while. A user who leaves and comes back still sees it running. */
function useFactStep({ taskId, seq, kind }: Handover, step: "save" | "photo") {
  // The step is part of the key; without it, a photo being taken would count as a save.
  const mutationKey = ["cargo fact", taskId, seq, kind, step];
  const { mutate: run } = useMutation({
    mutationKey,
    mutationFn: (action: () => Promise<void>) => action(),
  });
  // Counts the running mutations with this key in the shared query client. The pending state of
  // useMutation would belong to this one instance and be lost with its screen.
  return { run, isRunning: useIsMutating({ mutationKey }) > 0 };
}

/**
 * Within this module the name hides TypeScript's built-in Record.
 */
type Record = Handover & { id: string; draft: FactDraft; photos: readonly string[] };

/** The fact with its place and its time, as the outbox takes it. */
async function factOf({ taskId, seq, kind, id, draft, photos }: Record) {
  // The time is read after the position has arrived, so a slow lookup doesn't leave the fact with
  // a time older than its place.
  const { lat, lng } = await getDevicePosition();
  const clientRecordedAt = serverNow().toISOString();
  // Throws when a field doesn't fit the schema, which save turns into its dialog. Remarks of
  // nothing but spaces become null, and photosExpected is present only for a damage.
  const fact = CargoFactRequestSchema.parse({
    id,
    kind,
    clientRecordedAt,
    location: { lat, lng },
    places: Number(draft.places),
    condition: draft.condition,
    remarks: draft.remarks.trim() || null,
    photos: [],
    ...(isDamage(draft) && { photosExpected: true }),
  });
  // The photos are still files on the device, so the checked request has an empty list and their
  // addresses travel beside it.
  const payload = { ...fact, seq, pendingPhotoUris: [...photos] };
  return { kind: "task.cargo", taskId, clientRecordedAt, payload } as const;
}
