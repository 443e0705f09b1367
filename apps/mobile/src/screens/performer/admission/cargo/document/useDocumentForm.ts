import type {
  PerformerDocumentDetail,
  PerformerDocumentItem,
} from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useState } from "react";
import { useSubmitDocument } from "../../../../../api/admission";
import { apiErrorMessage } from "../../../../../i18n/apiErrorMessage";
import { useFormError } from "../../../../../ui/form/useFormError";
import { useGoBack } from "../../../../../ui/kit/useGoBack";
import { documentPresentation } from "../papers";
import type { Side } from "./sides";
import { type DocumentFields, fieldsOf, findRegistration, submissionOf } from "./submission";
import { useSavedFiles } from "./useSavedFiles";
import { useUploads } from "./useUploads";

export type FormInput = {
  kind: PerformerDocumentKind;
  subcategoryId: CargoSubcategory;
  documents: readonly PerformerDocumentItem[];
  listed: PerformerDocumentItem | undefined;
  detail: PerformerDocumentDetail | undefined;
  /** Whether it came to a good end. */
  readFilesAgain: () => Promise<boolean>;
};

/** A document while it is photographed and described, and the way to save it. */
export function useDocumentForm(input: FormInput) {
  const { kind, subcategoryId, documents, listed, detail, readFilesAgain } = input;
  const document = detail?.document ?? listed;
  const goBack = useGoBack();
  const { mutateAsync, isPending } = useSubmitDocument();
  const { error, tell, clear } = useFormError(documentPresentation[kind].title);
  const files = useSavedFiles(detail, readFilesAgain);
  const { uploads, going, lost, failure, ...sending } = useUploads(kind, subcategoryId);
  const [edits, setEdits] = useState<Partial<DocumentFields>>({});
  const fields = { ...fieldsOf(document), ...edits };
  const registration = findRegistration(documents, subcategoryId);

  const isReadOnly = document?.status === "pending";
  const isChanged = Object.keys({ ...edits, ...uploads }).length > 0;
  const isBusy = going !== null || isPending;
  const submission = submissionOf({
    ...{ kind, subcategoryId, source: document, savedSides: files.sides },
    ...{ uploads, fields, registration },
  });
  const canSave = !isReadOnly && (isChanged || !document) && !isBusy && submission !== undefined;

  const save = async () => {
    if (!canSave) return;
    clear();
    try {
      await mutateAsync(submission);
      goBack();
    } catch (refusal) {
      tell(apiErrorMessage(refusal));
    }
  };
  const pictureOf = (side: Side): string | undefined => {
    if (going?.side === side && going.uri) return going.uri;
    const upload = uploads[side];
    if (upload) return upload.uri;
    if (side === "front" && files.isPdf) return undefined;
    // One that didn't arrive takes no other's place: what is seen is what will be sent.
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
    change: (changes: Partial<DocumentFields>) => setEdits((latest) => ({ ...latest, ...changes })),
    canSave,
    save: () => void save(),
  };
}

export type DocumentFormState = ReturnType<typeof useDocumentForm>;
