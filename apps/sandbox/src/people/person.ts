import { randomUUID } from "node:crypto";
import type {
  AuthUser,
  ClosingDocument,
  GpsTrailPoint,
  LegalDocType,
  MeResponse,
  MyOperatorMeasuresResponse,
  Notification,
  PerformerSubcategoryAccessRow,
  RegisterPushTokenRequest,
  ReplacementCredit,
  SavedCard,
  SbpBank,
  SettlementStatement,
  StaffFeedItem,
} from "@quorvel/contract";
import type { CustomerBusiness } from "../business/profile";
import type { Carrier } from "../carriers/admission";
import { notFound } from "../http/refusal";
import type { Identity } from "../identity/identity";
import type { Cabinet } from "../taxes/cabinet";
import { newTaxRecord, type TaxRecord } from "../taxes/record";
import { newWork, type Work } from "./work";

/** One account with everything that belongs to it alone. */
export type Person = {
  me: MeResponse;
  /** A demonstration account of the shops' reviewers. */
  storeDemo: boolean;
  accepted: Map<LegalDocType, { version: string; acceptedAt: string }>;
  /** Where the device last said it was. */
  position: GpsTrailPoint | null;
  /** Newest first. */
  notifications: Notification[];
  /** What the administration console tells its staff, newest first. */
  staff: { linked: boolean; events: StaffFeedItem[] };
  /** By device. */
  pushTokens: Map<string, RegisterPushTokenRequest>;
  /** Saved with the bank. */
  cards: SavedCard[];
  /** Where payouts go. */
  bank: SbpBank | null;
  business: CustomerBusiness;
  /** What a business is sent, by month. */
  closingDocuments: Map<string, ClosingDocument[]>;
  /** Of the months that were asked for, newest first. */
  statements: SettlementStatement[];
  /** Owed for tasks that fell through because of a performer. */
  credits: ReplacementCredit[];
  identity: Identity;
  taxRecord: TaxRecord;
  cabinet: Cabinet;
  carrier: Carrier;
  /** To work that takes experience. */
  access: PerformerSubcategoryAccessRow[];
  /** What the marketplace's staff placed on the account. */
  measures: MyOperatorMeasuresResponse;
  work: Work;
  /** How many tasks they ordered and paid for. */
  paidTasks: number;
};

export const now = () => new Date().toISOString();

export function newPerson(phone: string, known: Partial<MeResponse> = {}): Person {
  const me: MeResponse = {
    id: randomUUID(),
    phone,
    firstName: "",
    lastName: "",
    birthDate: null,
    customerActive: false,
    performerActive: false,
    defaultMode: null,
    avatarUrl: null,
    ratingAvg: null,
    ratingCount: 0,
    isBlocked: false,
    accessState: "allowed",
    riskZone: "green",
    completionRate: null,
    searchRadiusM: 5000,
    locationSharingConsent: false,
    geoIntegrityConsent: false,
    onboardingCompletedAt: null,
    identityVerifiedAt: null,
    npdStatus: "not_registered",
    npdCheckedAt: null,
    firstKSelfiesPassed: 0,
    performerCategories: null,
    homeLocation: null,
    homeLocationSet: false,
    createdAt: now(),
    updatedAt: null,
    ...known,
  };
  return {
    me,
    storeDemo: false,
    accepted: new Map(),
    position: null,
    notifications: [],
    staff: { linked: false, events: [] },
    pushTokens: new Map(),
    cards: [],
    bank: null,
    business: {
      profile: null,
      email: { resendAt: null, verifiedEmail: null, verifiedAt: null, pending: null },
      identity: null,
      passportShownAt: null,
    },
    closingDocuments: new Map(),
    statements: [],
    credits: [],
    identity: { verification: null, lastRejection: null, expiresAt: null },
    taxRecord: newTaxRecord(phone),
    cabinet: { boundAt: null, challenge: null },
    carrier: { documents: [], applications: {} },
    access: [],
    measures: { items: [], history: [] },
    work: newWork(),
    paidTasks: 0,
  };
}

export function shortRecord({ me }: Person): AuthUser {
  const { id, phone, firstName, lastName, customerActive, performerActive, accessState } = me;
  return { id, phone, firstName, lastName, customerActive, performerActive, accessState };
}

export class People {
  private byPhone = new Map<string, Person>();

  add(person: Person): Person {
    this.byPhone.set(person.me.phone, person);
    return person;
  }
  remove(person: Person) {
    this.byPhone.delete(person.me.phone);
  }
  all(): Person[] {
    return [...this.byPhone.values()];
  }
  withPhone(phone: string): Person | undefined {
    return this.byPhone.get(phone);
  }
  known(phone: string): Person {
    const person = this.byPhone.get(phone);
    if (!person) throw notFound(`Nobody has the number ${phone}`);
    return person;
  }
}

export const changeMe = (person: Person, fields: Partial<Person["me"]>) =>
  Object.assign(person.me, fields, { updatedAt: now() });
