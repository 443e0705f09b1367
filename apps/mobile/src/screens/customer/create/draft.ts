import type { CargoPurpose } from "@quorvel/contract/cargo";
import type { AddressSuggestion } from "@quorvel/contract/geo";
import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import { randomUuid } from "#/platform/system/uuid";
import { dropFormPhotos } from "#/screens/shared/photos/formPhotos";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "#/session/personalStorage";
import type { GeoPoint } from "#/ui/geo/distance";
import type { RoutePointDraft } from "./route/routePoints";

/** The task that a customer is composing. Texts and numbers are kept as typed. */
export type CustCreateDraft = {
  category: string;
  subcategoryId: string | undefined;
  title: string;
  description: string;
  addressInput: string;
  selectedAddress: AddressSuggestion | null;
  /** Set on the map; wins over the chosen address. */
  pinnedPoint: GeoPoint | null;
  /** The address found at the pin, or the text that came with the pin from a repeated task. */
  pinAddress: string;
  addressDetails: string;
  geoSource: "address_lookup" | "map_pin";
  /** Local, "DD.MM.YYYY" and "HH:mm". */
  scheduledDate: string;
  scheduledTime: string;
  estimatedHours: string;
  /** In whole rubles, as are the rate and the declared value. */
  pricePerformer: string;
  hourlyRate: string;
  meetingPoint: GeoPoint | null;
  meetingPointNote: string;
  /** Empty unless the task is a cargo route. */
  routePoints: RoutePointDraft[];
  declaredCargoValue: string;
  cargoShipperFullName: string;
  cargoCraneRequired: boolean;
  cargoPurpose: CargoPurpose | undefined;
  /** What was chosen before `cargoPurpose` became "business", to restore it. */
  cargoRecipientOtherPersonal: boolean | undefined;
  cargoRecipientOther: boolean;
  cargoRecipientFullName: string;
  /** Ten digits, without the country code. */
  cargoRecipientPhone: string;
  cargoDocuments: string;
  useCredit: boolean;
  /** Keys of uploaded photos, and where each one's thumbnail is. */
  briefPhotos: string[];
  briefPhotoUris: Record<string, string>;
  /** The form is on the screen, or was when the application ended. */
  isOpen: boolean;
  _lastTouchedAt: number | null;
};

/** The draft's name among the forms that wait for their photos. */
const photosOfDraft = (draftId: string): string => `new task ${draftId}`;

export const useTaskForm = (): string =>
  useCustCreateDraft(({ draftId }) => photosOfDraft(draftId));

export const CUST_CREATE_DRAFT_SCHEMA_VERSION = 9;
export const CUST_CREATE_DRAFT_TTL_MS = 30 * 60_000;
/** For a form that wasn't left: phones end an application during a long call. */
const LONGEST_BREAK_MS = 24 * 3_600_000;

const EMPTY: CustCreateDraft = {
  category: "",
  subcategoryId: undefined,
  title: "",
  description: "",
  addressInput: "",
  selectedAddress: null,
  pinnedPoint: null,
  pinAddress: "",
  addressDetails: "",
  geoSource: "address_lookup",
  scheduledDate: "",
  scheduledTime: "",
  estimatedHours: "",
  pricePerformer: "",
  hourlyRate: "",
  meetingPoint: null,
  meetingPointNote: "",
  routePoints: [],
  declaredCargoValue: "",
  cargoShipperFullName: "",
  cargoCraneRequired: false,
  cargoPurpose: undefined,
  cargoRecipientOtherPersonal: undefined,
  cargoRecipientOther: false,
  cargoRecipientFullName: "",
  cargoRecipientPhone: "",
  cargoDocuments: "",
  useCredit: false,
  briefPhotos: [],
  briefPhotoUris: {},
  isOpen: false,
  _lastTouchedAt: null,
};

type Operations = {
  /** Identifies the draft, also after a restart and in other windows. */
  draftId: string;
  set<Field extends keyof CustCreateDraft>(field: Field, value: CustCreateDraft[Field]): void;
  /**
   * For business cargo the customer is the recipient; changing back restores the earlier choice.
   */
  setCargoPurpose(purpose: CargoPurpose): void;
  reset(): void;
  /** Replaces the draft by a copy of an earlier task, without its date. */
  prefillFromTask(fields: Partial<CustCreateDraft>): void;
};

export const useCustCreateDraft = create<CustCreateDraft & Operations>()(
  persist(
    (write, read) => ({
      ...EMPTY,
      draftId: randomUuid(),
      set: (field, value) => write({ [field]: value, _lastTouchedAt: Date.now() }),
      setCargoPurpose: (purpose) =>
        write((draft) => ({ ...recipientFor(purpose, draft), _lastTouchedAt: Date.now() })),
      reset() {
        dropFormPhotos(photosOfDraft(read().draftId));
        write({ ...EMPTY, isOpen: read().isOpen, draftId: randomUuid() });
      },
      prefillFromTask: (fields) => {
        dropFormPhotos(photosOfDraft(read().draftId));
        const blank = { scheduledDate: "", scheduledTime: "", _lastTouchedAt: Date.now() };
        write({ ...EMPTY, ...fields, ...blank, draftId: randomUuid() });
      },
    }),
    {
      name: PERSONAL_ENTRIES["cust-create-draft"],
      version: CUST_CREATE_DRAFT_SCHEMA_VERSION,
      storage: createJSONStorage(() => personalStorage("cust-create-draft")),
      migrate: migrateCustCreateDraft,
      // JSON leaves out undefined fields, and an older version may not know a new one: `EMPTY`
      // fills both.
      merge: (stored, current) => ({
        ...current,
        ...EMPTY,
        ...(stored as Partial<CustCreateDraft>),
      }),
      partialize: ({ set, setCargoPurpose, reset, prefillFromTask, ...draft }) => draft,
    },
  ),
);

onPersonalStorageCleared(() => useCustCreateDraft.getState().reset());

/**
 * Drops a draft that was stored under another version. Raise the version when a field changes its
 * meaning, not for a new field.
 */
export function migrateCustCreateDraft(): CustCreateDraft {
  return EMPTY;
}

function recipientFor(purpose: CargoPurpose, draft: CustCreateDraft) {
  const current = draft.cargoRecipientOther;
  const wasBusiness = draft.cargoPurpose === "business";
  const earlier = draft.cargoRecipientOtherPersonal;
  if (purpose === "business") {
    return {
      cargoPurpose: purpose,
      cargoRecipientOtherPersonal: wasBusiness ? earlier : current,
      cargoRecipientOther: false,
    };
  }
  return {
    cargoPurpose: purpose,
    cargoRecipientOther: wasBusiness ? (earlier ?? false) : current,
  };
}

/** These don't tell whether the customer has entered anything. */
const UNCOUNTED = new Set<string>([
  "briefPhotoUris",
  "cargoRecipientOtherPersonal",
  "isOpen",
  "_lastTouchedAt",
]);

export function isCustCreateDraftDirty(draft: CustCreateDraft): boolean {
  return (Object.keys(EMPTY) as (keyof CustCreateDraft)[]).some((field) => {
    if (UNCOUNTED.has(field)) return false;
    const value = draft[field];
    return Array.isArray(value) ? value.length > 0 : value !== EMPTY[field];
  });
}

/** Whether the form would open with something that the customer has begun. */
export function isCustCreateDraftBegun(now = Date.now()): boolean {
  const draft = useCustCreateDraft.getState();
  return isCustCreateDraftDirty(draft) && !hasLapsed(draft, now);
}

/** Whether the draft is too old, so that the form opens empty. */
export function hasLapsed(draft: CustCreateDraft, now = Date.now()): boolean {
  const lastTouchedAt = draft._lastTouchedAt;
  const isBreak = draft.isOpen && now - (lastTouchedAt ?? 0) <= LONGEST_BREAK_MS;
  return !isBreak && shouldResetStaleDraft({ lastTouchedAt, draft, now });
}

type Touched = { lastTouchedAt: number | null; draft: CustCreateDraft; now: number };

/** Whether a draft is too old, or of unknown age, to be offered again. */
export const shouldResetStaleDraft = ({ lastTouchedAt, draft, now }: Touched): boolean =>
  lastTouchedAt === null
    ? isCustCreateDraftDirty(draft)
    : now - lastTouchedAt > CUST_CREATE_DRAFT_TTL_MS;
