import type {
  PerformerDocumentDetail,
  PerformerDocumentItem,
} from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useEffect, useEffectEvent, useState } from "react";
import { useSubmitDocument } from "#/api/admission";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";
import { useFormError } from "#/ui/form/useFormError";
import { useLeaveQuestion } from "#/ui/form/useLeaveQuestion";
import { type KeptEdits, useKeptEdits } from "../keptEdits";
import { documentPresentation, mayBeRenewed } from "../papers";
import type { Side } from "./sides";
import {
  type DocumentFields,
  fieldsOf,
  findRegistration,
  restsOnRegistration,
  submissionOf,
} from "./submission";
import { useLeaveSaved } from "./useLeaveSaved";
import { useSavedFiles } from "./useSavedFiles";
import { useUploads } from "./useUploads";

export type FormInput = {
  kind: PerformerDocumentKind;
  subcategoryId: CargoSubcategory;
  documents: readonly PerformerDocumentItem[];
  listed: PerformerDocumentItem | undefined;
  detail: PerformerDocumentDetail | undefined;
  /** Resolves to false if reading failed. */
  readFilesAgain: () => Promise<boolean>;
};

/** The form of a document: its photos, what is typed about them, and saving both. */
export function useDocumentForm(input: FormInput) {
  const { kind, subcategoryId, documents, listed, detail, readFilesAgain } = input;
  const document = detail?.document ?? listed;
  const leave = useLeaveSaved(subcategoryId);
  const { mutateAsync, isPending } = useSubmitDocument();
  const { error, tell, clear } = useFormError(documentPresentation[kind].title);
  const files = useSavedFiles(detail, readFilesAgain);
  const { uploads, going, lost, failure, ...sending } = useUploads(kind, subcategoryId);
  const isReadOnly = document?.status === "pending";
  // A licence serves every class of vehicle.
  const place = kind === "driver_license" ? kind : `${kind} ${subcategoryId}`;
  // A PDF counts only once it is uploaded: the user may pick none, or one that is too large.
  const hasNewFiles = Boolean(going?.uri) || Object.keys({ ...uploads, ...lost }).length > 0;
  const { change, forget, ...typed } = useEdits(place, document?.id, hasNewFiles);
  const edits = isReadOnly ? {} : typed.edits;
  // A new photo of a paper that will expire soon shows a renewed one, with another last day.
  const isRenewed = uploads.front !== undefined && document !== undefined && mayBeRenewed(document);
  const fields = { ...fieldsOf(document), ...(isRenewed && { validUntil: "" }), ...edits };
  const registration = findRegistration(documents, subcategoryId);
  // The plate was corrected in the registration since: saving this document again takes it over.
  const hasOldPlate =
    restsOnRegistration(kind) && document?.vehiclePlate !== registration?.vehiclePlate;

  const isChanged = hasOldPlate || Object.keys({ ...edits, ...uploads }).length > 0;
  // Without a photo that failed to upload, the old one would be sent in its place.
  const isWhole = Object.keys(lost).length === 0;
  const isBusy = going !== null || isPending;
  const submission = submissionOf({
    ...{ kind, subcategoryId, source: document, savedSides: files.sides },
    ...{ uploads, fields, registration },
  });
  const canSave =
    !isReadOnly && (isChanged || !document) && isWhole && !isBusy && submission !== undefined;

  const leaveFreely = useLeaveQuestion(
    hasNewFiles || going ? (isPending ? SAVING : UNSAVED) : null,
  );
  const save = async () => {
    if (!canSave) return;
    clear();
    try {
      await mutateAsync(submission);
      forget(edits);
      leaveFreely(leave);
    } catch (refusal) {
      tell(apiErrorMessage(refusal));
    }
  };
  const pictureOf = (side: Side): string | undefined => {
    if (going?.side === side && going.uri) return going.uri;
    const upload = uploads[side];
    if (upload) return upload.uri;
    if (side === "front" && files.isPdf) return undefined;
    // A photo that failed to upload doesn't hide the saved one, which would be sent.
    return files.uriOf(side) ?? lost[side];
  };
  return {
    ...sending,
    ...{ kind, subcategoryId, document, registration, uploads, files },
    isReadOnly,
    isBusy,
    isSaving: isPending,
    isGoing: (side: Side) => going?.side === side,
    isDone: (side: Side) => uploads[side] !== undefined || files.sides.includes(side),
    pictureOf,
    error: failure ?? error,
    fields,
    change,
    canSave,
    save: () => void save(),
  };
}

const useDrafts = createTaskDraftStore<KeptEdits<DocumentFields>>("perf-paper-draft");

/**
 * New files are lost when the form is left or the application ends, and what was typed about them
 * has to go, too. Otherwise it would describe the saved files: an old policy with the new last day.
 */
function useEdits(place: string, savedId: string | undefined, hasNewFiles: boolean) {
  const { edits, change, forget } = useKeptEdits(useDrafts, place, `${savedId}`);
  const [own, setOwn] = useState<Partial<DocumentFields>>();
  const isOfNewFiles = hasNewFiles && savedId !== undefined;
  const takeOver = useEffectEvent(() => {
    setOwn((held) => held ?? edits);
    forget(edits);
  });
  useEffect(() => {
    if (isOfNewFiles) takeOver();
  }, [isOfNewFiles]);
  return {
    edits: own ?? edits,
    change: own ? (changes: typeof own) => setOwn((held) => ({ ...held, ...changes })) : change,
    forget,
  };
}

const UNSAVED = {
  title: "Выйти без сохранения?",
  message: "Новые фото и файлы придётся добавить заново.",
};
const SAVING = {
  title: "Документ ещё сохраняется",
  message: "Если сохранить не удастся, новые фото и файлы придётся добавить заново.",
};

export type DocumentFormState = ReturnType<typeof useDocumentForm>;
