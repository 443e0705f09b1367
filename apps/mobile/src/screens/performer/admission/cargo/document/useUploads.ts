/*
 * Holds the new files of a document between choosing them and saving. A photo goes from `addPhoto`
 * to `sendPhoto`, a PDF from `pickPdf` to `bringPdf`, and both pass through `run`, which marks the
 * side in `going` and stores the result in `uploads`. Failures split in two: photos that can be
 * sent again go to `lost`, and the rest set `refusal`.
 */
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useEffect, useRef, useState } from "react";
import { useDocumentPresign } from "#/api/admission";
import { putFile } from "#/api/request/putFile";
import { FileTooLargeError } from "#/base/errors";
import { documents as texts } from "#/i18n/ru/mode/performer/documents";
import { discardFile } from "#/platform/storage/discardFile";
import { putLight } from "#/screens/shared/camera/putLight";
import { keepPicked, pickDocument } from "#/session/pickedDocument";
import type { Side } from "./sides";

const MAX_BYTES = 10 * 1024 * 1024;

/** A file that has reached the marketplace and isn't part of a saved document yet. */
type Upload = { s3Key: string; uri?: string; fileName?: string };

export type Uploads = Partial<Record<Side, Upload>>;

/** Uploads each side of a document as soon as it is photographed, one at a time. */
export function useUploads(kind: PerformerDocumentKind, subcategoryId: CargoSubcategory) {
  const { mutateAsync: presign } = useDocumentPresign();
  const [uploads, setUploads] = useState<Uploads>({});
  // `uri` is absent for a PDF, whose side is marked as going even before the user has picked a
  // file.
  const [going, setGoing] = useState<{ side: Side; uri?: string } | null>(null);
  /** Photos that failed to upload, kept so that nobody has to take them again. */
  const [lost, setLost] = useState<Partial<Record<Side, string>>>({});
  const [refusal, setRefusal] = useState<string | null>(null);
  const keep = useOwnFiles();

  const put = (uri: string, mimeType: "image/jpeg" | "application/pdf") =>
    putFile({ uri, contentType: mimeType, maxBytes: MAX_BYTES }, () =>
      presign({ kind, subcategoryId, mimeType }),
    );
  const run = async (what: { side: Side; uri?: string }, bring: () => Promise<Upload | null>) => {
    setRefusal(null);
    setGoing(what);
    try {
      const upload = await bring();
      // A cancelled choice changes nothing: an earlier upload of this side stays.
      if (!upload) return;
      setUploads((all) => ({ ...all, [what.side]: upload }));
      // The side now has a newer file, so its failed photo must go: useDocumentForm blocks saving
      // while `lost` has an entry.
      setLost(({ [what.side]: _, ...others }) => others);
    } finally {
      setGoing(null);
    }
  };

  /** Resolves to whether the photo was uploaded. */
  const sendPhoto = async (side: Side, uri: string): Promise<boolean> => {
    try {
      await run({ side, uri }, async () => ({
        uri,
        s3Key: await putLight(uri, (light) => put(light, "image/jpeg")),
      }));
      return true;
    } catch (error) {
      // A photo over the limit would be refused again, so it isn't kept for another try.
      if (error instanceof FileTooLargeError) setRefusal(texts.upload_error);
      else setLost((others) => ({ ...others, [side]: uri }));
      return false;
    }
  };
  const addPhoto = async (side: Side, taken: string) => {
    const uri = await keepPicked(taken, `${kind}-${side}-${Date.now()}.jpg`).catch(() => taken);
    // Noted before sending, so that the file is deleted on closing even if the upload fails.
    keep(uri);
    await sendPhoto(side, uri);
  };
  const sendAgain = async () => {
    for (const [side, uri] of Object.entries(lost) as [Side, string][]) {
      // Stops at the first failure; that photo and the ones after it stay in `lost` for the next
      // try.
      if (!(await sendPhoto(side, uri))) return;
    }
  };

  const bringPdf = async () => {
    const picked = await pickDocument({ kind: "pdf", copyName: "osago", maxBytes: MAX_BYTES });
    if (!picked) return null;
    const { uri, name } = picked;
    // The picked copy is deleted whether or not the upload works, so a failed PDF can't be sent
    // again and has to be picked anew.
    const s3Key = await put(uri, "application/pdf").finally(() => discardFile(uri));
    return { s3Key, fileName: name || "Полис ОСАГО.pdf" };
  };
  const pickPdf = async () => {
    try {
      await run({ side: "front" }, bringPdf);
    } catch (error) {
      const isTooLarge = error instanceof FileTooLargeError;
      setRefusal(isTooLarge ? PDF_TOO_LARGE : PDF_FAILED);
    }
  };

  // A refusal hides the offer to send again until the next upload clears it in `run`.
  const hasLost = !going && !refusal && Object.keys(lost).length > 0;
  return {
    uploads,
    going,
    lost,
    failure: refusal ?? (hasLost ? texts.upload_error : undefined),
    sendAgain: hasLost ? () => void sendAgain() : undefined,
    addPhoto,
    pickPdf: () => void pickPdf(),
  };
}

const PDF_TOO_LARGE = "PDF должен быть не больше 10 МБ.";
const PDF_FAILED = "Не удалось загрузить PDF. Выберите полис ОСАГО размером до 10 МБ.";

/** Deletes the photos of papers from the phone when their screen closes. */
function useOwnFiles() {
  const own = useRef<string[]>([]);
  useEffect(() => {
    // This is the same array that later calls push into, so the cleanup also sees files added
    // after mounting.
    const uris = own.current;
    return () => uris.forEach(discardFile);
  }, []);
  return (uri: string) => void own.current.push(uri);
}
