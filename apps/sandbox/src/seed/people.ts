import { newPerson, type Person } from "../people/person";

const SINCE = "2026-03-02T09:00:00.000Z";
const TVER = { latitude: 56.8587, longitude: 35.9176 };

/** What anyone has who finished the first steps and works or orders for a while. */
const settled = {
  customerActive: true,
  onboardingCompletedAt: SINCE,
  createdAt: SINCE,
  updatedAt: SINCE,
  locationSharingConsent: true,
  homeLocation: TVER,
  homeLocationSet: true,
};

const verifiedPerformer = {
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
} as const;

/** Phone, what the start prints about them, and the account. */
const SAMPLES = [
  [
    "+79000000001",
    "заказчик",
    { ...settled, firstName: "Анна", lastName: "Смирнова", defaultMode: "customer" },
  ],
  [
    "+79000000002",
    "исполнитель, всё проверено",
    { ...verifiedPerformer, firstName: "Игорь", lastName: "Петров" },
  ],
  [
    "+79000000003",
    "наблюдатель",
    { ...settled, firstName: "Мария", lastName: "Волкова", defaultMode: "observer" },
  ],
  [
    "+79000000004",
    "режим не выбран",
    { ...settled, firstName: "Павел", lastName: "Орлов", defaultMode: null },
  ],
  [
    "+79000000005",
    "заблокирован",
    {
      ...settled,
      firstName: "Олег",
      lastName: "Зайцев",
      defaultMode: "customer",
      isBlocked: true,
      riskZone: "blocked",
    },
  ],
  [
    "+79000000006",
    "в листе ожидания",
    {
      ...settled,
      firstName: "Дарья",
      lastName: "Климова",
      defaultMode: "customer",
      accessState: "waitlisted",
    },
  ],
  [
    "+79000000007",
    "исполнитель без проверки личности",
    {
      ...settled,
      firstName: "Тимур",
      lastName: "Алиев",
      defaultMode: "performer",
      performerActive: true,
    },
  ],
  [
    "+79000000008",
    "демо-аккаунт магазина приложений",
    { ...verifiedPerformer, firstName: "Демо", lastName: "Кворвел", defaultMode: "customer" },
  ],
] as const;

const DEMO_PHONE = "+79000000008";

export const SAMPLE_PEOPLE = SAMPLES.map(([phone, about, { firstName, lastName }]) => ({
  phone,
  about,
  name: `${firstName} ${lastName}`,
}));

export function samplePeople(): Person[] {
  return SAMPLES.map(([phone, , me]) => {
    const { performerCategories = null, ...rest } = { performerCategories: null, ...me };
    const person = newPerson(phone, {
      ...rest,
      performerCategories: performerCategories && [...performerCategories],
    });
    person.storeDemo = phone === DEMO_PHONE;
    return person;
  });
}
