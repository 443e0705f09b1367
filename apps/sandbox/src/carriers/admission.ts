/*
 * Decides whether a carrier may take cargo tasks with a class of vehicle. `applyWith` stores an
 * application and puts its uploaded documents under review; the two review functions then record a
 * verdict on one document or on the whole application, and notify the person. The resulting
 * admission isn't stored: `statusOf` works it out on each read from the application, the documents
 * and the person's work mode. An approval can therefore lapse and return without a new
 * application.
 */
import {
  type CargoAdmission,
  type CargoSubcategory,
  CargoSubcategorySchema,
  type CargoVehicleChoice,
  type CargoVehicleProfile,
  type PerformerDocumentItem,
  type PerformerDocumentKind,
  type PerformerDocumentRejectionCode,
  type PerformerDocumentsState,
  sameCargoVehicleProfile,
} from "@quorvel/contract";
import { notFound, Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { type CarrierDocument, documentItem, findDocument, serves } from "./documents";

/** A carrier's application with a vehicle of one class, and its outcome. */
type Application = {
  vehicle: CargoVehicleProfile;
  /**
   * Holds the verdict alone; `suspended` and `expiring` are derived in `statusOf`.
   */
  status: "pending" | "approved" | "rejected";
  reason: string | null;
};

export type Carrier = {
  /** Newest first. */
  documents: CarrierDocument[];
  /**
   * Applying again replaces the earlier application of that class. An absent key reads as
   * `not_applied`.
   */
  applications: Partial<Record<CargoSubcategory, Application>>;
};

/**
 * Counted inclusively: with 30 days left an approved admission reads `expiring`, with 31 it is
 * still `approved`.
 */
const SOON_DAYS = 30;
const REQUIRED: PerformerDocumentKind[] = [
  "driver_license",
  "vehicle_registration",
  "vehicle_photo",
  "osago",
];

const requiredKinds = (subcategory: CargoSubcategory): PerformerDocumentKind[] =>
  subcategory === "CARGO_KMU" ? [...REQUIRED, "kmu_operator_cert"] : REQUIRED;

const isEntrepreneur = ({ work }: Person) =>
  work.mode.verifiedMode === "ip" || work.mode.verifiedMode === "ip_npd";

/**
 * A fresh upload has to count, because `applyWith` demands a whole set before it turns the uploads
 * into pending documents. Rejected and expired documents count as missing.
 */
const USABLE: readonly PerformerDocumentItem["status"][] = ["uploaded", "pending", "approved"];

/**
 * Goes through `documentItem`, so an approved document whose date has passed counts as expired,
 * and so as missing, without any review.
 */
function papersOf(person: Person, subcategory: CargoSubcategory) {
  const kinds = requiredKinds(subcategory);
  const papers = kinds.flatMap((kind) => {
    const document = findDocument(person, kind, subcategory);
    return document ? documentItem(document) : [];
  });
  const usable = papers.filter(({ status }) => USABLE.includes(status));
  return { kinds, usable, missing: kinds.filter((kind) => !usable.some((it) => it.kind === kind)) };
}

/**
 * The order matters: a pending application stays pending even when a document is missing or the
 * person is no longer an entrepreneur. After that, a rejected application and an incomplete one
 * both read `suspended`, and only a complete, approved one gets as far as the expiry dates.
 */
function statusOf(person: Person, subcategory: CargoSubcategory): CargoAdmission["status"] {
  const application = person.carrier.applications[subcategory];
  if (!application) return "not_applied";
  if (application.status === "pending") return "pending";
  const { usable, missing } = papersOf(person, subcategory);
  const isComplete = missing.length === 0 && isEntrepreneur(person);
  if (application.status === "rejected" || !isComplete) return "suspended";
  const ends = usable.some(({ daysUntilExpiry: days }) => days !== null && days <= SOON_DAYS);
  return ends ? "expiring" : "approved";
}

const isAdmitted = (person: Person, subcategory: CargoSubcategory) =>
  ["approved", "expiring"].includes(statusOf(person, subcategory) ?? "");

export function admissionState(world: World, person: Person): PerformerDocumentsState {
  const names = world.categories.flatMap(({ children }) => children);
  return {
    documents: person.carrier.documents.map(documentItem),
    admission: CargoSubcategorySchema.options.map((subcategory) => {
      const { kinds, usable, missing } = papersOf(person, subcategory);
      const application = person.carrier.applications[subcategory];
      return {
        subcategoryCode: subcategory,
        subcategoryName: names.find(({ code }) => code === subcategory)?.name ?? subcategory,
        requiresIp: true,
        requiredKinds: kinds,
        missingKinds: missing,
        pendingKinds: usable.flatMap(({ kind, status }) => (status === "pending" ? kind : [])),
        ready: isAdmitted(person, subcategory),
        status: statusOf(person, subcategory),
        vehicle: application?.vehicle ?? null,
        rejectionReason: application?.reason ?? null,
      };
    }),
  };
}

/** The vehicles with which a carrier may take a cargo task. */
export const vehiclesOf = (person: Person): CargoVehicleChoice[] =>
  CargoSubcategorySchema.options.flatMap((subcategoryId) => {
    const vehicle = person.carrier.applications[subcategoryId]?.vehicle;
    if (!vehicle || !isAdmitted(person, subcategoryId)) return [];
    const { registrationDocumentId, make, bodyType, capacityTonnes, volumeM3 } = vehicle;
    // Searches by id and not by kind, so the plate is found even after a newer registration has
    // superseded the one in the application.
    const registration = person.carrier.documents.find(({ id }) => id === registrationDocumentId);
    const plate = registration?.vehiclePlate ?? "";
    const size = { capacityTonnes, volumeM3 };
    return { subcategoryId, registrationDocumentId, make, bodyType, plate, ...size };
  });

const refuse = (code: string, message: string) => new Refusal(409, code, message);

/** Sends the vehicle and its uploaded documents to review. */
export function applyWith(
  person: Person,
  subcategory: CargoSubcategory,
  vehicle: CargoVehicleProfile,
) {
  if (!isEntrepreneur(person)) {
    throw new Refusal(403, "IP_REQUIRED", "Перевозить грузы может только предприниматель");
  }
  const drafts = person.carrier.documents.filter(
    (document) => document.status === "uploaded" && serves(document, subcategory),
  );
  const before = person.carrier.applications[subcategory];
  // New drafts let a carrier apply again while an application is pending.
  if (drafts.length === 0 && before?.status === "pending") {
    throw refuse("CARGO_ADMISSION_PENDING", "Заявка уже на проверке");
  }
  // An admitted carrier may apply again with a new document or a changed profile; only the
  // identical card without drafts is turned away.
  if (
    drafts.length === 0 &&
    isAdmitted(person, subcategory) &&
    sameCargoVehicleProfile(before?.vehicle, vehicle)
  ) {
    throw refuse("CARGO_ADMISSION_UNCHANGED", "Карточка уже проверена");
  }
  const registration = findDocument(person, "vehicle_registration", subcategory);
  const isWhole = papersOf(person, subcategory).missing.length === 0;
  // The vehicle must name the current registration. If A was replaced by B, a profile that still
  // names A is refused even with a full set.
  if (!isWhole || registration?.id !== vehicle.registrationDocumentId) {
    throw refuse("CARGO_DOCUMENTS_MISSING", "Не хватает документов для допуска");
  }
  // Nothing is changed above this line, so a refused application leaves the documents and the
  // earlier application as they were.
  for (const draft of drafts) draft.status = "pending";
  // An approved application is replaced as well, so an admitted carrier who applies again isn't
  // admitted until the review.
  person.carrier.applications[subcategory] = { vehicle, status: "pending", reason: null };
}

export type DocumentReview = {
  subcategoryId: CargoSubcategory;
  kind: PerformerDocumentKind;
  status: "approved" | "rejected" | "expired";
  reasonCode?: PerformerDocumentRejectionCode;
  reasonText?: string;
  /** Corrects the day that the carrier typed. */
  validUntil?: string;
};

const DOCUMENT_NEWS = {
  approved: "Документ проверен",
  rejected: "Документ нужно заменить",
  expired: "Срок документа истёк",
};

/**
 * Changes the document and leaves the application alone; the admission follows on the next read.
 * Under an approved application, an `expired` policy leads to `suspended`, and a later approval
 * with a good date lifts that.
 */
export function reviewDocument(world: World, person: Person, review: DocumentReview) {
  const { subcategoryId, kind, status, reasonCode, reasonText, validUntil } = review;
  const document = findDocument(person, kind, subcategoryId);
  if (!document) throw notFound(`There is no ${kind} for ${subcategoryId}`);
  const isRejected = status === "rejected";
  // Any verdict but a rejection clears both rejection fields, so an old reason can't outlive its
  // rejection. Without a new day the document keeps its own.
  Object.assign(document, {
    status,
    reviewedAt: now(),
    rejectionReasonCode: isRejected ? (reasonCode ?? "blurry") : null,
    rejectionReasonText: isRejected ? (reasonText ?? null) : null,
    validUntil: validUntil ?? document.validUntil,
  });
  notify(world, person, {
    eventCode: `performer_document_${status}`,
    category: "verification",
    priority: "high",
    title: DOCUMENT_NEWS[status],
    body: "Откройте допуск к перевозкам",
    context: { subcategoryId, kind },
  });
}

export type AdmissionReview = {
  subcategoryId: CargoSubcategory;
  approved: boolean;
  reason?: string;
};

/** Decides about an application. An approval also approves its documents that still wait. */
export function reviewAdmission(world: World, person: Person, review: AdmissionReview) {
  const { subcategoryId, approved, reason = "Данные машины не совпадают с СТС" } = review;
  const application = person.carrier.applications[subcategoryId];
  if (!application) throw notFound(`Nobody applied for ${subcategoryId}`);
  application.status = approved ? "approved" : "rejected";
  application.reason = approved ? null : reason;
  for (const document of person.carrier.documents) {
    // A rejection leaves the documents as they are. An approval skips those already rejected or
    // expired, so it doesn't overturn an earlier verdict on a single document.
    if (!approved || document.status !== "pending" || !serves(document, subcategoryId)) continue;
    Object.assign(document, { status: "approved", reviewedAt: now() });
  }
  notify(world, person, {
    eventCode: approved ? "cargo_admission_approved" : "cargo_admission_rejected",
    category: "verification",
    priority: "high",
    title: approved ? "Вы допущены к перевозкам" : "Заявка не прошла проверку",
    body: approved ? "Можно брать задачи" : reason,
    context: { subcategoryId },
  });
}
