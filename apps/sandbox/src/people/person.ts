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

/** An account with all its data. */
export type Person = {
  me: MeResponse;
  /** Whether this is a demo account for the reviewers of app stores. */
  storeDemo: boolean;
  accepted: Map<LegalDocType, { version: string; acceptedAt: string }>;
  /** The device's last known position. */
  position: GpsTrailPoint | null;
  /** Newest first. */
  notifications: Notification[];
  /** Notifications of the administration console, newest first. */
  staff: { linked: boolean; events: StaffFeedItem[] };
  /** By device. */
  pushTokens: Map<string, RegisterPushTokenRequest>;
  /** Saved with the bank. */
  cards: SavedCard[];
  /** The bank for payouts. */
  bank: SbpBank | null;
  business: CustomerBusiness;
  /** The monthly documents of a business. */
  closingDocuments: Map<string, ClosingDocument[]>;
  /** The requested monthly statements, newest first. */
  statements: SettlementStatement[];
  /** Credits for tasks that fell through because of a performer. */
  credits: ReplacementCredit[];
  identity: Identity;
  taxRecord: TaxRecord;
  cabinet: Cabinet;
  carrier: Carrier;
  /** Access to subcategories that take experience. */
  access: PerformerSubcategoryAccessRow[];
  /** Restrictions by the marketplace's staff. */
  measures: MyOperatorMeasuresResponse;
  work: Work;
  /** How many tasks the person has paid for as a customer. */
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
