/*
 * Makes unfinished sample tasks and the routes for cargo tasks. Stops are made by point, which
 * fills in what a stop leaves out, and each unloading stop names the loading stops it empties
 * through pickupSeqs, so the numbers in a route have to agree. Times count from the moment of the
 * call and are written in UTC. The routes are functions, so each call gives new stops with new
 * ids.
 */
import { randomUUID } from "node:crypto";
import type { CargoPointDetails, RoutePointView } from "@quorvel/contract";
import type { People } from "../people/person";
import { newTask, type Task } from "../tasks/task";
import { ANNA, IGOR, SVETLANA } from "./people";

const MINUTE_MS = 60_000;
/**
 * A negative number gives a time in the future, which windows relies on.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * MINUTE_MS).toISOString();
/**
 * Cuts an ISO time into date and minutes: 2026-03-02T09:00:00.000Z becomes 2026-03-02 and 09:00.
 * The time stays in UTC, as the string ends in Z.
 */
const utcStart = (iso: string) => ({
  scheduledDate: iso.slice(0, 10),
  scheduledTime: iso.slice(11, 16),
});

/**
 * The base for the cargo of every stop. Loading stops override places, weight and loader;
 * unloading stops add unloader, which has no default here, and their pickupSeqs.
 */
const NOTHING_LOADED: CargoPointDetails = {
  places: null,
  estimatedWeightKg: null,
  packaging: null,
  dimensions: null,
  loader: null,
  loaderName: null,
  pickupSeqs: [],
};

/**
 * terms comes last, so whatever a stop gives wins over the defaults, even id. An operation,
 * address, location and cargo must be given each time.
 */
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

/** A route's times in UTC: its start, its last arrival, and the end of the last window. */
export function windows(daysAhead: number, starts: string, arrives: string, ends: string) {
  // One day ahead is minutesAgo(-1440). The three times share this one date, so a route can't run
  // past midnight UTC. windows(1, "09:00", "12:00", "14:00") starts tomorrow at 09:00, is
  // scheduled for 12:00 and closes its window at 14:00.
  const scheduledDate = minutesAgo(-daysAhead * 24 * 60).slice(0, 10);
  return {
    scheduledDate,
    scheduledTime: arrives,
    routeStartsAt: `${scheduledDate}T${starts}:00.000Z`,
    deliveryWindowEnd: `${scheduledDate}T${ends}:00.000Z`,
  };
}

const SOFA = { lengthM: "2.1", widthM: "0.9", heightM: "0.8", volumeM3: "1.6" };
/**
 * Shared by both loading stops of palletRoute and spread after NOTHING_LOADED, whose null
 * packaging it has to replace.
 */
const PALLETS = { packaging: "Паллеты, плёнка", lengthM: "1.2", widthM: "0.8", heightM: "1.6" };

/** Pallets from two stores to one building site. */
export const palletRoute = () => ({
  cargo: {
    version: 6 as const,
    purpose: "business" as const,
    shipperFullName: "Гусев Николай Петрович",
    recipient: null,
    accompanyingDocuments: "Счёт-фактура",
    nonDangerousDeclared: true as const,
  },
  route: [
    point(1, {
      operation: "pickup",
      address: "Тверь, Московское шоссе, 18",
      location: { lat: 56.8492, lng: 35.9539 },
      title: "Плитка",
      instructions: "Склад 4, пропуск на машину заказан",
      windowFrom: "09:00",
      windowTo: "10:00",
      cargo: {
        ...NOTHING_LOADED,
        places: 2,
        estimatedWeightKg: "900",
        loader: "shipper",
        ...PALLETS,
      },
    }),
    point(2, {
      operation: "pickup",
      address: "Тверь, Волоколамский проспект, 30",
      location: { lat: 56.8394, lng: 35.8908 },
      title: "Сухие смеси",
      instructions: "Погрузит магазин",
      cargo: {
        ...NOTHING_LOADED,
        places: 1,
        estimatedWeightKg: "450",
        loader: "shipper",
        ...PALLETS,
      },
    }),
    point(3, {
      operation: "dropoff",
      address: "пос. Эммаус, ул. Заводская, 12",
      location: { lat: 56.7853, lng: 36.0403 },
      instructions: "Выгрузить у ворот, встретит прораб",
      contactName: "Сергей",
      contactPhone: "+79000000101",
      windowFrom: "12:00",
      windowTo: "14:00",
      cargo: { ...NOTHING_LOADED, unloader: "recipient", pickupSeqs: [1, 2] },
    }),
  ],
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
      cargo: { ...NOTHING_LOADED, places: 1, estimatedWeightKg: "60", loader: "carrier", ...SOFA },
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

/**
 * The position in this list decides what happens at a stop, so moving a row changes where boxes
 * are loaded and unloaded. longRoute expects exactly ten rows: the closing window is tied to stop
 * 10.
 */
const HOUSES = [
  ["Тверь, Трёхсвятская ул., 28", 56.8598, 35.9112],
  ["Тверь, бульвар Радищева, 47", 56.8571, 35.9059],
  ["Тверь, просп. Победы, 52/41, подъезд со двора, за аркой налево", 56.8442, 35.9004],
  ["Тверь, ул. Коминтерна, 95", 56.8407, 35.9121],
  ["Тверь, Петербургское ш., 15", 56.8741, 35.8723],
  ["Тверь, ул. Горького, 61", 56.8703, 35.9037],
  ["Точка на карте: 56.87991, 35.94120", 56.87991, 35.9412],
  ["Тверь, ул. Фадеева, 34", 56.8836, 35.9176],
  ["Тверь, Артиллерийский пер., 4", 56.8699, 35.9262],
  ["Тверская обл., пос. Сахарово, ул. Василевского, 7", 56.9117, 35.9843],
] as const;

/** The longest possible route: boxes from five flats, unloaded on the way or at the end. */
export const longRoute = () => ({
  ...sampleRoute(),
  route: HOUSES.map(([address, lat, lng], index) => {
    const seq = index + 1;
    // Stops 1 to 4 load, stop 5 loads and unloads, stops 6 to 10 unload.
    const operation = seq <= 4 ? "pickup" : seq === 5 ? "both" : "dropoff";
    const isLoading = seq <= 5;
    // Unloading runs four stops behind loading: stop 5 empties pickup 1, stop 8 pickup 4, stop 9
    // pickup 5. Stop 10 would name pickup 6, which doesn't load, so the minimum keeps it at 5 and
    // two stops share that load. Places and weight grow with the number: stop 3 has 5 places and a
    // weight of 37.5.
    return point(seq, {
      operation,
      address,
      location: { lat, lng },
      title: isLoading ? `Коробки, квартира ${seq * 7}` : null,
      instructions: seq % 3 === 1 ? "Позвоните за десять минут, домофон не работает" : null,
      contactName: seq % 2 ? "Марина" : null,
      contactPhone: seq % 2 ? "+79000000102" : null,
      windowFrom: seq === 1 ? "09:00" : null,
      windowTo: seq === 10 ? "18:00" : null,
      cargo: {
        ...NOTHING_LOADED,
        ...(isLoading && {
          places: seq + 2,
          estimatedWeightKg: `${seq * 12.5}`,
          loader: "carrier",
        }),
        ...(seq >= 5 && { unloader: "carrier", pickupSeqs: [Math.min(seq - 4, 5)] }),
      },
    });
  }),
});

/** The tasks of the sample customer: one under way, one with a route, one not paid yet. */
export function sampleTasks(people: People): Task[] {
  // All three tasks are given this same customer. The first began 42 minutes ago against a
  // scheduled start 45 minutes ago; the last has no performer or status, so newTask decides the
  // status, and its payment stands at init.
  const customer = people.known(ANNA);
  return [
    newTask({
      customer,
      performer: people.known(SVETLANA),
      status: "in_progress",
      fields: {
        category: "REPAIR",
        subcategoryId: "REPAIR_BASIC",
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
      performer: people.known(IGOR),
      status: "accepted",
      ...sampleRoute(),
      fields: {
        category: "CARGO",
        subcategoryId: "CARGO_GAZELLE",
        title: "Перевезти диван на дачу",
        addressText: "Тверь, наб. Афанасия Никитина, 38",
        location: { lat: 56.8667, lng: 35.9077 },
        pricePerformerKop: 480_000,
        ...windows(1, "09:00", "12:00", "14:00"),
        estimatedHours: 5,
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
