import type { MeResponse } from "@quorvel/contract";
import { newPerson, type Person } from "../people/person";

const SINCE = "2026-03-02T09:00:00.000Z";
const TVER = { latitude: 56.8587, longitude: 35.9176 };

/** What anyone has who finished the first steps and works or orders for a while. */
const settled: Partial<MeResponse> = {
  customerActive: true,
  onboardingCompletedAt: SINCE,
  createdAt: SINCE,
  updatedAt: SINCE,
  locationSharingConsent: true,
  homeLocation: TVER,
  homeLocationSet: true,
};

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
  performerCategories: ["MOVING", "COURIER", "REPAIR"],
};

const SAMPLES: { phone: string; about: string; storeDemo?: true; me: Partial<MeResponse> }[] = [
  {
    phone: "+79000000001",
    about: "customer",
    me: { ...settled, firstName: "Анна", lastName: "Смирнова", defaultMode: "customer" },
  },
  {
    phone: "+79000000002",
    about: "performer with every check passed",
    me: { ...verifiedPerformer, firstName: "Игорь", lastName: "Петров" },
  },
  {
    phone: "+79000000003",
    about: "observer",
    me: { ...settled, firstName: "Мария", lastName: "Волкова", defaultMode: "observer" },
  },
  {
    phone: "+79000000004",
    about: "has no mode yet",
    me: { ...settled, firstName: "Павел", lastName: "Орлов", defaultMode: null },
  },
  {
    phone: "+79000000005",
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
    phone: "+79000000006",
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
    phone: "+79000000007",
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
    about: "demonstration account for the application shops",
    storeDemo: true,
    me: { ...verifiedPerformer, firstName: "Демо", lastName: "Кворвел", defaultMode: "customer" },
  },
];

/** Whom the start names. */
export const SAMPLE_PEOPLE = SAMPLES.map(({ phone, about, me: { firstName, lastName } }) => ({
  phone,
  about,
  name: `${firstName} ${lastName}`,
}));

export const samplePeople = (): Person[] =>
  SAMPLES.map(({ phone, me, storeDemo = false }) => ({
    ...newPerson(phone, structuredClone(me)),
    storeDemo,
  }));
