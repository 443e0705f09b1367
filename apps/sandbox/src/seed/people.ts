/*
 * Describes the sample people once, as a table, and derives two things from it: a short list and
 * full Person records. samplePeople starts each person with newPerson and lays the optional parts
 * of the row over the defaults. Rows build on shared records, settled for an account in use and
 * verifiedPerformer for a checked performer, and put their own fields last so that these win. The
 * phone constants are also the keys by which other seed code finds a person.
 */
import { randomUUID } from "node:crypto";
import type { MeResponse } from "@quorvel/contract";
import { newPerson, type Person } from "../people/person";
import { entrepreneurOnNpd, newWork, selfEmployed, type Work } from "../people/work";
import { entrepreneur, type TaxRecord } from "../taxes/record";
import { sampleBanks } from "./banks";
import { connectedBusiness } from "./businesses";
import { admittedCarrier } from "./carriers";

/** Phone numbers of the sample people. */
export const ANNA = "+79000000001";
export const IGOR = "+79000000002";
export const MARIA = "+79000000003";
export const PAVEL = "+79000000004";
export const OLEG = "+79000000005";
export const DARYA = "+79000000006";
/** A new performer, whose identity and taxes haven't been checked yet. */
export const TIMUR = "+79000000007";
export const SVETLANA = "+79000000009";
/** A customer who orders for her organisation. */
export const IRINA = "+79000000010";

/**
 * A fixed moment, so these records look the same whenever the sandbox starts, while the age of the
 * accounts grows with the clock.
 */
const SINCE = "2026-03-02T09:00:00.000Z";
const TVER = { latitude: 56.8587, longitude: 35.9176 };

/** The record of a person who has used the marketplace for some time. */
const settled: Partial<MeResponse> = {
  customerActive: true,
  onboardingCompletedAt: SINCE,
  createdAt: SINCE,
  updatedAt: SINCE,
  locationSharingConsent: true,
  homeLocation: TVER,
  homeLocationSet: true,
};

/**
 * The settled record with the checks of a performer passed. A row may still change single fields:
 * the demonstration account takes all of this but sets defaultMode to customer.
 */
const verifiedPerformer: Partial<MeResponse> = {
  ...settled,
  performerActive: true,
  defaultMode: "performer",
  ratingAvg: "4.9",
  ratingCount: 37,
  completionRate: "97.5",
  geoIntegrityConsent: true,
  identityVerifiedAt: SINCE,
  npdStatus: "registered",
  npdCheckedAt: SINCE,
  firstKSelfiesPassed: 3,
  performerCategories: ["LOAD", "COURIER", "CLEAN", "REPAIR", "CARGO", "OTHER"],
};

/** What an experienced performer has: a bank, automatic receipts, access to difficult work. */
export const established = (since: string) => ({
  bank: sampleBanks()[0] ?? null,
  cabinet: { boundAt: since, challenge: null },
  access: [
    {
      id: randomUUID(),
      subcategoryId: "REPAIR_PRO",
      phase: "full" as const,
      trialsPassed: 2,
      grantedAt: since,
      revokedAt: null,
      updatedAt: since,
      declarationForm: {
        experienceOverYear: true,
        tools: ["Перфоратор", "Мультиметр"],
        description: "Меняю проводку и смесители, больше пятидесяти таких задач за два года.",
      },
    },
  ],
});

/**
 * Each row gives what differs from a new person; a part left out keeps the default. The rows are
 * built once, when the module loads, so the random access ids from established stay the same for
 * every call of samplePeople in one process.
 */
const SAMPLES: {
  phone: string;
  /** The first part of the address that opens signed in as this person. */
  door: string;
  about: string;
  storeDemo?: true;
  /**
   * Laid over newWork() field by field, so a partial value is enough.
   */
  work?: Partial<Work>;
  taxRecord?: Partial<TaxRecord>;
  /**
   * These replace whole fields of the person: a bank or cabinet given here isn't merged with the
   * default one.
   */
  account?: Partial<Pick<Person, "access" | "bank" | "business" | "cabinet" | "carrier">>;
  me: Partial<MeResponse>;
}[] = [
  {
    phone: ANNA,
    door: "anna",
    about: "customer",
    me: { ...settled, firstName: "Анна", lastName: "Смирнова", defaultMode: "customer" },
  },
  {
    phone: IGOR,
    door: "igor",
    about: "performer and carrier with every check passed",
    work: entrepreneurOnNpd(SINCE),
    taxRecord: { inn: "695012345651", entrepreneur: entrepreneur(SINCE) },
    account: { ...established(SINCE), carrier: admittedCarrier("Петров Игорь", SINCE) },
    me: { ...verifiedPerformer, firstName: "Игорь", lastName: "Петров" },
  },
  {
    phone: MARIA,
    door: "maria",
    about: "observer",
    me: { ...settled, firstName: "Мария", lastName: "Волкова", defaultMode: "observer" },
  },
  {
    phone: PAVEL,
    door: "pavel",
    about: "has no mode yet",
    me: { ...settled, firstName: "Павел", lastName: "Орлов", defaultMode: null },
  },
  {
    phone: OLEG,
    door: "oleg",
    about: "blocked",
    me: {
      ...settled,
      firstName: "Олег",
      lastName: "Зайцев",
      defaultMode: "customer",
      isBlocked: true,
      riskZone: "blocked",
    },
  },
  {
    phone: DARYA,
    door: "darya",
    about: "on the waiting list",
    me: {
      ...settled,
      firstName: "Дарья",
      lastName: "Климова",
      defaultMode: "customer",
      accessState: "waitlisted",
    },
  },
  {
    phone: TIMUR,
    door: "timur",
    about: "performer whose identity nobody has checked",
    me: {
      ...settled,
      firstName: "Тимур",
      lastName: "Алиев",
      defaultMode: "performer",
      performerActive: true,
    },
  },
  {
    phone: "+79000000008",
    door: "demo",
    about: "demonstration account for the application shops",
    storeDemo: true,
    work: selfEmployed(),
    account: established(SINCE),
    me: { ...verifiedPerformer, firstName: "Демо", lastName: "Кворвел", defaultMode: "customer" },
  },
  {
    phone: SVETLANA,
    door: "svetlana",
    about: "self-employed performer",
    work: selfEmployed(),
    account: established(SINCE),
    me: { ...verifiedPerformer, firstName: "Светлана", lastName: "Ким", ratingCount: 112 },
  },
  {
    phone: IRINA,
    door: "irina",
    about: "customer with a company and months of papers",
    account: { business: connectedBusiness("org", "Соколова Ирина") },
    me: {
      ...settled,
      firstName: "Ирина",
      lastName: "Соколова",
      defaultMode: "customer",
      identityVerifiedAt: SINCE,
    },
  },
];

/** The people whom the sandbox lists when it starts. */
export const SAMPLE_PEOPLE = SAMPLES.map(({ phone, door, about, me: { firstName, lastName } }) => ({
  phone,
  door,
  about,
  name: `${firstName} ${lastName}`,
}));

export const samplePeople = (): Person[] =>
  SAMPLES.map(({ phone, me, work, taxRecord, account, storeDemo = false }) => {
    // The row is cloned because SAMPLES outlives the call: people change while a sandbox runs, and
    // without the copies those changes could show up in the next one started in the same process.
    // structuredClone of a missing part gives undefined, which spreads to nothing. person is kept
    // in a variable because its own taxRecord is the base for the row's.
    const person = newPerson(phone, structuredClone(me));
    return {
      ...person,
      ...structuredClone(account),
      work: { ...newWork(), ...structuredClone(work) },
      taxRecord: { ...person.taxRecord, ...structuredClone(taxRecord) },
      storeDemo,
    };
  });
