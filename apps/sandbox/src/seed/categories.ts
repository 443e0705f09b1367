import { randomUUID } from "node:crypto";
import type { ActiveCategory, ActiveSubcategory } from "@quorvel/contract";

type Terms = Partial<Omit<ActiveSubcategory, "id" | "code" | "name" | "parentCode">>;
type Sample = { code: string; name: string; terms?: Terms; children?: Omit<Sample, "children">[] };

const rubles = (amount: number) => amount * 100;
const perHour = { pricingUnit: "hour", priceFloorKop: rubles(400) } as const;
const truck = (floor: number): Terms => ({
  priceFloorKop: rubles(floor),
  priceCeilingKop: rubles(150_000),
  requiresProVerification: true,
  requiresIp: true,
});

const SAMPLES: Sample[] = [
  {
    code: "LOAD",
    name: "Грузчики",
    terms: { ...perHour, shortDescription: "Поднять, перенести, погрузить" },
    children: [
      { code: "LOAD_FURNITURE", name: "Мебель и техника", terms: perHour },
      { code: "LOAD_BOXES", name: "Коробки и вещи", terms: perHour },
    ],
  },
  {
    code: "COURIER",
    name: "Курьер",
    terms: { shortDescription: "Забрать и привезти", meetingPointEnabled: true },
  },
  {
    code: "CLEAN",
    name: "Уборка",
    terms: { shortDescription: "Квартира, дом, офис" },
    children: [
      { code: "CLEAN_REGULAR", name: "Поддерживающая" },
      { code: "CLEAN_GENERAL", name: "Генеральная", terms: { priceFloorKop: rubles(2000) } },
    ],
  },
  {
    code: "REPAIR",
    name: "Ремонт",
    terms: { shortDescription: "Мелкий ремонт и сборка мебели" },
    children: [
      { code: "REPAIR_BASIC", name: "Муж на час" },
      {
        code: "REPAIR_PRO",
        name: "Электрика и сантехника",
        terms: { requiresProVerification: true, priceFloorKop: rubles(1000) },
      },
    ],
  },
  {
    code: "CARGO",
    name: "Грузоперевозки",
    terms: { ...truck(1500), shortDescription: "Перевезти груз на машине" },
    children: [
      { code: "CARGO_GAZELLE", name: "Газель", terms: truck(1500) },
      { code: "CARGO_TRUCK", name: "Грузовик", terms: truck(4000) },
      { code: "CARGO_KMU", name: "Манипулятор", terms: truck(6000) },
    ],
  },
  { code: "OTHER", name: "Другое", terms: { shortDescription: "Всё остальное" } },
];

const category = ({ code, name, terms }: Sample, displayOrder: number) => ({
  id: randomUUID(),
  code,
  name,
  shortDescription: null,
  completionPhotosRequiredMin: 1,
  minCycleMinutes: 10,
  priceFloorKop: rubles(300),
  priceCeilingKop: rubles(50_000),
  pricingUnit: "task" as const,
  meetingPointEnabled: false,
  displayOrder,
  requiresProVerification: false,
  requiresIp: false,
  ...terms,
});

export function sampleCategories(): ActiveCategory[] {
  return SAMPLES.map((root, at) => ({
    ...category(root, at),
    parentCode: null,
    children: (root.children ?? []).map((child, order) => ({
      ...category(child, order),
      parentCode: root.code,
    })),
  }));
}
