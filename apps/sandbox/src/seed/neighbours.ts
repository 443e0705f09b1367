import type { MeResponse } from "@quorvel/contract";
import { saveCard } from "../bank/bank";
import { newPerson, type Person } from "../people/person";
import { entrepreneurOnNpd } from "../people/work";
import { type NewTask, newTask, type Task } from "../tasks/task";
import { admittedCarrier } from "./carriers";
import { established } from "./people";
import { palletRoute, windows } from "./tasks";

const HOUR_MS = 60 * 60_000;
const DAY = 24;

/** The beginning of the neighbours' phone numbers. */
const NEIGHBOURS = "+7900000010";

/** Neighbours are customers whose tasks fill the feed. */
const NAMES: [
  firstName: string,
  lastName: string,
  ratingAvg: string | null,
  ratingCount: number,
][] = [
  ["Ольга", "Белова", "4.8", 21],
  ["Николай", "Гусев", null, 0],
  ["Марина", "Ершова", "5.0", 6],
];

export const neighbours = (): Person[] =>
  NAMES.map(([firstName, lastName, ratingAvg, ratingCount], at) => {
    const me: Partial<MeResponse> = {
      firstName,
      lastName,
      ratingAvg,
      ratingCount,
      customerActive: true,
      defaultMode: "customer",
      onboardingCompletedAt: "2026-05-14T09:00:00.000Z",
    };
    const person = newPerson(`${NEIGHBOURS}${at}`, me);
    person.paidTasks = ratingCount;
    saveCard(person, { number: "2200000000000053", expires: "1230" });
    return person;
  });

export const isNeighbour = ({ me }: Person) => me.phone.startsWith(NEIGHBOURS);

/** A performer who takes the tasks that nobody else takes. */
export const HELPER = "+79000000110";

export const helper = (): Person => {
  const since = "2026-04-20T09:00:00.000Z";
  const person = newPerson(HELPER, {
    firstName: "Руслан",
    lastName: "Ахметов",
    ratingAvg: "4.9",
    ratingCount: 64,
    completionRate: "98.0",
    performerActive: true,
    defaultMode: "performer",
    onboardingCompletedAt: since,
    identityVerifiedAt: since,
    npdStatus: "registered",
    locationSharingConsent: true,
  });
  return {
    ...person,
    ...established(since),
    carrier: admittedCarrier("Ахметов Руслан", since),
    work: { ...person.work, ...entrepreneurOnNpd(since) },
  };
};

type Wish = [
  hoursAhead: number,
  estimatedHours: number,
  rubles: number,
  category: string,
  subcategoryId: string | null,
  title: string,
  addressText: string,
  lat: number,
  lng: number,
  more?: Partial<NonNullable<NewTask["fields"]>>,
];

const WISHES: Wish[] = [
  [
    2,
    1,
    700,
    "COURIER",
    null,
    "Отвезти ключи в офис",
    "Тверь, ул. Трёхсвятская, 30",
    56.8563,
    35.9125,
  ],
  [
    3,
    2,
    1800,
    "LOAD",
    "LOAD_FURNITURE",
    "Поднять холодильник на пятый этаж",
    "Тверь, проспект Победы, 21",
    56.8437,
    35.9204,
    { hourlyRateKop: 90_000, description: "Лифта нет, двери снимем сами. Нужны двое или ремни." },
  ],
  [
    5,
    3,
    2500,
    "CLEAN",
    "CLEAN_REGULAR",
    "Убрать двухкомнатную квартиру",
    "Тверь, бульвар Радищева, 33",
    56.8571,
    35.909,
  ],
  [
    4,
    1,
    1500,
    "REPAIR",
    "REPAIR_BASIC",
    "Повесить телевизор на стену",
    "Тверь, ул. Горького, 64",
    56.8744,
    35.8893,
    { description: "Кронштейн есть, стена бетонная. Нужен перфоратор." },
  ],
  [
    6,
    2,
    1900,
    "REPAIR",
    "REPAIR_PRO",
    "Поменять смеситель на кухне",
    "Тверь, ул. Орджоникидзе, 40",
    56.8373,
    35.9188,
  ],
  [
    DAY,
    4,
    6400,
    "LOAD",
    "LOAD_BOXES",
    "Помочь с переездом: 40 коробок",
    "Тверь, Тверской проспект, 9",
    56.8613,
    35.9054,
    { hourlyRateKop: 160_000 },
  ],
  [
    DAY + 2,
    1,
    500,
    "OTHER",
    null,
    "Выгулять двух собак",
    "Тверь, наб. Степана Разина, 12",
    56.8614,
    35.9125,
    { wasCancelledByPerformer: true },
  ],
  [
    DAY + 4,
    5,
    7500,
    "CLEAN",
    "CLEAN_GENERAL",
    "Генеральная уборка после ремонта",
    "Тверь, Октябрьский проспект, 71",
    56.8222,
    35.9185,
  ],
  [
    DAY + 6,
    2,
    1200,
    "COURIER",
    null,
    "Развезти приглашения по пяти адресам",
    "Тверь, ул. Желябова, 21",
    56.8585,
    35.9,
  ],
  [
    2 * DAY,
    3,
    3000,
    "OTHER",
    null,
    "Собрать яблоки на даче",
    "дер. Никифоровское, ул. Садовая, 8",
    56.8114,
    35.9564,
  ],
];

const placed = (customer: Person, wish: Wish, minutesOld: number): Task => {
  const [
    ahead,
    estimatedHours,
    rubles,
    category,
    subcategoryId,
    title,
    addressText,
    lat,
    lng,
    more,
  ] = wish;
  // Rounded up to a half hour, as people plan.
  const half = HOUR_MS / 2;
  const start = new Date(Math.ceil((Date.now() + ahead * HOUR_MS) / half) * half).toISOString();
  return newTask({
    customer,
    fields: {
      category,
      subcategoryId,
      title,
      addressText,
      location: { lat, lng },
      estimatedHours,
      pricePerformerKop: rubles * 100,
      scheduledDate: start.slice(0, 10),
      scheduledTime: start.slice(11, 16),
      createdAt: new Date(Date.now() - minutesOld * 60_000).toISOString(),
      ...more,
    },
  });
};

/** The neighbours' tasks for the next hours and days. */
export const neighbourTasks = (customers: Person[]): Task[] =>
  WISHES.flatMap((wish, at) => {
    const customer = customers[at % customers.length];
    return customer ? [placed(customer, wish, (at + 1) * 2)] : [];
  });

/** A cargo task whose carrier chooses the vehicle. */
export const neighbourCargo = (customer: Person): Task =>
  newTask({
    customer,
    ...palletRoute(),
    fields: {
      ...windows(3, "06:00", "09:00", "11:00"),
      category: "CARGO",
      title: "Перевозка груза",
      addressText: "пос. Эммаус, ул. Заводская, 12",
      location: { lat: 56.7853, lng: 36.0403 },
      pricePerformerKop: 1_150_000,
      estimatedHours: 5,
    },
  });

const SPIRAL_TURN = 2.4;
const FURTHEST = 0.035;

/** Any number of tasks, spread evenly around the city's centre. */
export const manyTasks = (customer: Person, count: number): Task[] =>
  Array.from({ length: count }, (_, at) => {
    const wish = WISHES[at % WISHES.length] ?? WISHES[0];
    if (!wish) return [];
    const [ahead, hours, rubles, category, subcategoryId, title, , , , more] = wish;
    const distance = FURTHEST * Math.sqrt((at + 1) / count);
    const lat = 56.8587 + distance * Math.cos(at * SPIRAL_TURN);
    const lng = 35.9176 + distance * 1.8 * Math.sin(at * SPIRAL_TURN);
    const name = `${title} № ${at + 1}`;
    return placed(
      customer,
      [ahead, hours, rubles + at, category, subcategoryId, name, "Тверь", lat, lng, more],
      1,
    );
  }).flat();
