import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useEffect, useRef, useState } from "react";
import { useDocumentPresign } from "../../../../../api/admission";
import { putFile } from "../../../../../api/putFile";
import { FileTooLargeError } from "../../../../../base/errors";
import { documents as texts } from "../../../../../i18n/ru/mode/performer/documents";
import { discardFile } from "../../../../../platform/storage/discardFile";
import { keepPicked, pickDocument } from "../../../../../session/pickedDocument";
import type { Side } from "./sides";

const MAX_BYTES = 10 * 1024 * 1024;

/** A file that has reached the marketplace and isn't part of a saved document yet. */
type Upload = { s3Key: string; uri?: string; fileName?: string };

export type Uploads = Partial<Record<Side, Upload>>;

type Photo = { side: Side; uri: string };
type Failure = { text: string; lost?: Photo };

/** Brings the sides of a document to the marketplace as soon as they are taken, one at a time. */
export function useUploads(kind: PerformerDocumentKind, subcategoryId: CargoSubcategory) {
  const { mutateAsync: presign } = useDocumentPresign();
  const [uploads, setUploads] = useState<Uploads>({});
  const [going, setGoing] = useState<{ side: Side; uri?: string } | null>(null);
  const [failure, setFailure] = useState<Failure | null>(null);
  const keep = useOwnFiles();

  const put = (uri: string, mimeType: "image/jpeg" | "application/pdf") =>
    putFile({ uri, contentType: mimeType, maxBytes: MAX_BYTES }, () =>
      presign({ kind, subcategoryId, mimeType }),
    );
  const run = async (what: { side: Side; uri?: string }, bring: () => Promise<Upload | null>) => {
    setFailure(null);
    setGoing(what);
    try {
      const upload = await bring();
      if (upload) setUploads((all) => ({ ...all, [what.side]: upload }));
    } finally {
      setGoing(null);
    }
  };

  const sendPhoto = async (photo: Photo) => {
    const { uri } = photo;
    try {
      await run(photo, async () => ({ uri, s3Key: await put(uri, "image/jpeg") }));
    } catch (error) {
      const isTooLarge = error instanceof FileTooLargeError;
      setFailure({ text: texts.upload_error, ...(!isTooLarge && { lost: photo }) });
    }
  };
  const addPhoto = async (side: Side, taken: string) => {
    const uri = await keepPicked(taken, `${kind}-${side}-${Date.now()}.jpg`).catch(() => taken);
    keep(uri);
    await sendPhoto({ side, uri });
  };

  const bringPdf = async () => {
    const picked = await pickDocument({ kind: "pdf", copyName: "osago", maxBytes: MAX_BYTES });
    if (!picked) return null;
    const { uri, name } = picked;
    const s3Key = await put(uri, "application/pdf").finally(() => discardFile(uri));
    return { s3Key, fileName: name || "Полис ОСАГО.pdf" };
  };
  const pickPdf = async () => {
    try {
      await run({ side: "front" }, bringPdf);
    } catch (error) {
      const isTooLarge = error instanceof FileTooLargeError;
      setFailure({ text: isTooLarge ? PDF_TOO_LARGE : PDF_FAILED });
    }
  };

  const lost = failure?.lost;
  return {
    uploads,
    going,
    failure: failure?.text,
    sendAgain: lost && (() => void sendPhoto(lost)),
    addPhoto,
    pickPdf: () => void pickPdf(),
  };
}

const PDF_TOO_LARGE = "PDF должен быть не больше 10 МБ.";
const PDF_FAILED = "Не удалось загрузить PDF. Выберите полис ОСАГО размером до 10 МБ.";

/** Photos of papers go with the screen that shows them. */
function useOwnFiles() {
  const own = useRef<string[]>([]);
  useEffect(() => {
    const uris = own.current;
    return () => uris.forEach(discardFile);
  }, []);
  return (uri: string) => void own.current.push(uri);
}
