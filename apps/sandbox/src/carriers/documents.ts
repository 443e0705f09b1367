/*
 * Keeps a carrier's documents and shapes them for answers. `submitDocument` checks the files, the
 * end date and the registration first, then marks the replaced document as superseded and puts the
 * new one at the front. `findDocument` relies on that order and that mark to pick the current
 * document of a kind. Superseded documents stay in the list, where `knownDocument` can still reach
 * them by id.
 */
import { randomUUID } from "node:crypto";
import type {
  CargoSubcategory,
  PerformerDocumentDetail,
  PerformerDocumentItem,
  PerformerDocumentKind,
  PerformerDocumentSubmitRequest,
} from "@quorvel/contract";
import { notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";

/** A carrier's document with its files. */
export type CarrierDocument = Omit<PerformerDocumentItem, "daysUntilExpiry"> & { files: string[] };

const DAY_MS = 24 * 60 * 60_000;

/** How many photos each kind of document needs. */
const SIDES: Record<PerformerDocumentKind, number> = {
  driver_license: 2,
  vehicle_registration: 2,
  vehicle_photo: 3,
  osago: 1,
  kmu_operator_cert: 1,
};
const EXPIRING: readonly PerformerDocumentKind[] = ["driver_license", "osago", "kmu_operator_cert"];
/**
 * A submission of these kinds has to name a known registration, whose plate wins over one sent in
 * the body.
 */
const OF_A_VEHICLE: readonly PerformerDocumentKind[] = ["vehicle_photo", "osago"];

export const folderOf = ({ me }: Person) => `performer-documents/${me.id}`;

export function documentItem({ files: _, ...document }: CarrierDocument): PerformerDocumentItem {
  const { validUntil, status } = document;
  const today = Date.parse(now().slice(0, 10));
  // Counts whole days between two dates: valid until 2026-01-31 gives 0 on that day, which is
  // still good, and -1 on the day after. A missing date passes through as null, and the type tests
  // below keep it apart from 0.
  const daysUntilExpiry = validUntil && Math.round((Date.parse(validUntil) - today) / DAY_MS);
  const hasEnded = typeof daysUntilExpiry === "number" && daysUntilExpiry < 0;
  return {
    ...document,
    status: hasEnded && status === "approved" ? "expired" : status,
    daysUntilExpiry: typeof daysUntilExpiry === "number" ? daysUntilExpiry : null,
  };
}

/** The driving licence counts for every class of vehicle, any other document for its own. */
export const serves = ({ kind, subcategoryId }: CarrierDocument, subcategory: CargoSubcategory) =>
  kind === "driver_license" || subcategoryId === subcategory;

/**
 * Takes the first match, which is the newest. A rejected or expired document is still found, so it
 * can be reviewed again or replaced.
 */
export const findDocument = (
  { carrier }: Person,
  kind: PerformerDocumentKind,
  subcategory: CargoSubcategory,
) =>
  carrier.documents.find(
    (each) => each.kind === kind && each.status !== "superseded" && serves(each, subcategory),
  );

/**
 * Searches one person's list, so the id of somebody else's document gives the same answer as an
 * unknown one.
 */
function knownDocument({ carrier }: Person, id: string): CarrierDocument {
  const document = carrier.documents.find((each) => each.id === id);
  if (!document) throw notFound("Документ не найден");
  return document;
}

export function documentDetail(
  { objects }: World,
  person: Person,
  id: string,
): PerformerDocumentDetail {
  const document = knownDocument(person, id);
  const [first = "", second, third] = document.files;
  return {
    document: documentItem(document),
    fileUrl: objects.url(first),
    fileSecondUrl: second ? objects.url(second) : null,
    fileThirdUrl: third ? objects.url(third) : null,
    fileIsPdf: first.endsWith(".pdf"),
  };
}

const refuse = (code: string, message: string) => new Refusal(422, code, message);

function filesOf(
  { objects }: World,
  person: Person,
  { kind, s3Key, s3KeySecond, s3KeyThird }: PerformerDocumentSubmitRequest,
  before: string[],
): string[] {
  // The position stands for the side, so gaps must stay until the merge below: with earlier files
  // [a, b] and only a second photo c sent, the result is [a, c].
  const sent = [s3Key, s3KeySecond, s3KeyThird];
  // The slash after the folder keeps an id such as 12 from matching the folder of 123.
  const isTheirs = (key: string) =>
    key.startsWith(`${folderOf(person)}/`) && objects.get(key) !== undefined;
  if (!sent.every((key) => key === undefined || isTheirs(key))) {
    throw new Refusal(403, "PHOTO_KEY_NOT_AUTHORIZED", "Файлы не найдены: загрузите их заново");
  }
  // Photos that weren't sent again are taken from the earlier document.
  const files = sent.slice(0, SIDES[kind]).flatMap((key, at) => key ?? before[at] ?? []);
  // A side found in neither place drops out of the list, which is then too short.
  if (files.length < SIDES[kind]) throw refuse("DOCUMENT_INCOMPLETE", "Не хватает фото документа");
  return files;
}

/** Saves a document, and removes the one that it corrects. It is reviewed with the application. */
export function submitDocument(
  world: World,
  person: Person,
  body: PerformerDocumentSubmitRequest,
): PerformerDocumentItem {
  const { kind, subcategoryId, sourceDocumentId, registrationDocumentId } = body;
  const source = sourceDocumentId ? knownDocument(person, sourceDocumentId) : null;
  if (source && source.kind !== kind) throw notFound("Документ не найден");
  if (source?.status === "pending") {
    throw new Refusal(409, "DOCUMENT_UNDER_REVIEW", "Документ на проверке");
  }
  const files = filesOf(world, person, body, source?.files ?? []);
  const validUntil = body.validUntil ?? source?.validUntil ?? null;
  if (EXPIRING.includes(kind) && validUntil === null) {
    throw refuse("VALID_UNTIL_REQUIRED", "Укажите срок действия");
  }
  const registration = OF_A_VEHICLE.includes(kind)
    ? knownDocument(person, registrationDocumentId ?? "")
    : null;
  const vehiclePlate =
    registration?.vehiclePlate ?? body.vehiclePlate ?? source?.vehiclePlate ?? null;
  const document: CarrierDocument = {
    id: randomUUID(),
    kind,
    subcategoryId,
    status: "uploaded",
    validUntil,
    vehiclePlate: kind === "driver_license" || kind === "kmu_operator_cert" ? null : vehiclePlate,
    ...(kind === "driver_license" && {
      licenseCategories: body.licenseCategories ?? source?.licenseCategories ?? [],
    }),
    submittedAt: now(),
    reviewedAt: null,
    rejectionReasonCode: null,
    rejectionReasonText: null,
    files,
  };
  // Must run before the new document enters the list, or the search would return that one. Without
  // a named source the current document of the kind is replaced; for a driving licence it may be
  // filed under another class.
  const replaced = source ?? findDocument(person, kind, subcategoryId);
  // Comes after the checks, so a refused submission leaves the earlier document in force.
  if (replaced) replaced.status = "superseded";
  person.carrier.documents.unshift(document);
  return documentItem(document);
}
