import { randomUUID } from "node:crypto";
import type { CargoPointDetails, RoutePointView } from "@quorvel/contract";
import type { Person } from "../people/person";
import { newTask, type Task } from "../tasks/task";

const MINUTE_MS = 60_000;
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * MINUTE_MS).toISOString();
const utcStart = (iso: string) => ({
  scheduledDate: iso.slice(0, 10),
  scheduledTime: iso.slice(11, 16),
});

const NOTHING_LOADED: CargoPointDetails = {
  places: null,
  estimatedWeightKg: null,
  packaging: null,
  dimensions: null,
  loader: null,
  loaderName: null,
  pickupSeqs: [],
};

const point = (
  seq: number,
  terms: Pick<RoutePointView, "operation" | "address" | "location" | "cargo"> &
    Partial<RoutePointView>,
): RoutePointView => ({
  id: randomUUID(),
  seq,
  addressDetails: null,
  title: null,
  instructions: null,
  briefPhotos: [],
  briefPhotoUrls: [],
  cargoDescription: null,
  contactName: null,
  contactPhone: null,
  windowFrom: null,
  windowTo: null,
  arrivedAt: null,
  arrivalPhotos: [],
  arrivalPhotoUrls: [],
  ...terms,
});

/** One sofa from a flat in the city to a country house. */
export const sampleRoute = () => ({
  cargo: {
    version: 6 as const,
    purpose: "personal" as const,
    shipperFullName: "Смирнова Анна Викторовна",
    recipient: null,
    accompanyingDocuments: null,
    nonDangerousDeclared: true as const,
  },
  route: [
    point(1, {
      operation: "pickup",
      address: "Тверь, наб. Афанасия Никитина, 38",
      location: { lat: 56.8667, lng: 35.9077 },
      title: "Диван",
      instructions: "Забрать диван, третий этаж, есть лифт",
      windowFrom: "12:00",
      windowTo: "14:00",
      cargo: { ...NOTHING_LOADED, places: 1, estimatedWeightKg: "60", loader: "carrier" },
    }),
    point(2, {
      operation: "dropoff",
      address: "Тверская обл., дер. Савватьево, 12",
      location: { lat: 56.9519, lng: 35.9542 },
      instructions: "Занести в дом",
      windowFrom: "15:00",
      windowTo: "17:00",
      cargo: { ...NOTHING_LOADED, unloader: "carrier", pickupSeqs: [1] },
    }),
  ],
});

/** The tasks of the sample customer: one under way, one with a route, one not paid yet. */
export function sampleTasks(customer: Person, performer: Person): Task[] {
  return [
    newTask({
      customer,
      performer,
      status: "in_progress",
      fields: {
        category: "REPAIR",
        subcategoryId: "REPAIR_SMALL",
        title: "Собрать шкаф и комод",
        description: "Шкаф в коробках, инструменты нужны свои.",
        pricePerformerKop: 240_000,
        createdAt: minutesAgo(180),
        acceptedAt: minutesAgo(120),
        startedAt: minutesAgo(42),
        ...utcStart(minutesAgo(45)),
      },
    }),
    newTask({
      customer,
      performer,
      status: "accepted",
      ...sampleRoute(),
      fields: {
        category: "CARGO",
        subcategoryId: "CARGO_GAZELLE",
        title: "Перевезти диван на дачу",
        addressText: "Тверь, наб. Афанасия Никитина, 38",
        location: { lat: 56.8667, lng: 35.9077 },
        pricePerformerKop: 480_000,
        createdAt: minutesAgo(240),
        acceptedAt: minutesAgo(100),
      },
    }),
    newTask({
      customer,
      fields: {
        category: "COURIER",
        title: "Забрать документы из МФЦ",
        addressText: "Тверь, ул. Трёхсвятская, 6",
        location: { lat: 56.8597, lng: 35.9119 },
        pricePerformerKop: 65_000,
        paymentStatus: "init",
        createdAt: minutesAgo(10),
      },
    }),
  ];
}
