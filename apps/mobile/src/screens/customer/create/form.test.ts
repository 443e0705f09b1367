import type { ActiveCategoriesResponse } from "@quorvel/contract/categories";
import { CreateTaskRequestSchema } from "@quorvel/contract/task-create";
import { expect, test } from "vitest";
import { create } from "#/i18n/ru/mode/customer/create";
import { formatLocalDate } from "#/i18n/schedule";
import { type CustCreateDraft, useCustCreateDraft } from "./draft";
import { readForm } from "./form";
import { customerParty } from "./party";
import { taskRequest } from "./request";
import { type RoutePointDraft, seedRoute } from "./route/routePoints";
import { taskKind } from "./taskKind";
import { validateWaybillDraft } from "./waybillDraft";

const now = new Date(2026, 11, 23, 12, 0);
const terms = { priceFloorKop: 30_000, priceCeilingKop: 5_000_000, meetingPointEnabled: true };
const catalogue = {
  items: [
    { code: "COURIER", children: [], pricingUnit: "task", ...terms },
    { code: "MOVING", children: [], pricingUnit: "hour", ...terms },
    {
      code: "CARGO",
      requiresIp: true,
      children: [{ code: "CARGO_LONG", name: "Д".repeat(61), requiresIp: true }],
    },
  ],
  scheduling: { maxDaysAhead: 4 },
} as unknown as ActiveCategoriesResponse;

const address = (qcGeo: number) => ({
  value: "Тверь, ул. Советская, 14",
  unrestrictedValue: "Тверская обл., Тверь, ул. Советская, 14",
  components: {
    kladrId: null,
    fiasId: null,
    regionKladrId: null,
    city: "Тверь",
    settlement: null,
    street: "ул. Советская",
    house: "14",
    geoLat: 56.85,
    geoLon: 35.9,
    qcGeo,
  },
});

const courier: Partial<CustCreateDraft> = {
  category: "COURIER",
  title: "Забрать документы",
  selectedAddress: address(0),
  scheduledDate: "24.12.2026",
  scheduledTime: "01:30",
  estimatedHours: "1.5",
  pricePerformer: "650",
};

const { reset: _, ...empty } = useCustCreateDraft.getState();

function formOf(fields: Partial<CustCreateDraft>) {
  const draft = { ...empty, ...fields };
  const kind = taskKind(catalogue, draft.category, draft.subcategoryId);
  const party = customerParty(undefined, undefined);
  return readForm(draft, { kind, party, partyKnown: true }, now);
}
const messages = (fields: Partial<CustCreateDraft>) =>
  formOf(fields).gates.map(({ message }) => message);
const requestOf = (fields: Partial<CustCreateDraft>) =>
  taskRequest(formOf(fields), { emergencyContactConsent: false, creditId: undefined });

test("an empty form names everything that is missing, in the order of its sections", () => {
  expect(formOf({}).gates.map(({ anchor }) => anchor)).toEqual([
    "category",
    "title",
    "address",
    "schedule",
    "schedule",
    "hours",
    "price",
  ]);
  expect(messages(courier)).toEqual([]);
});

const pin = { lat: 56.85, lng: 35.9 };
test.each<[string, Partial<CustCreateDraft>, string]>([
  ["a category that is no longer offered", { category: "MOON" }, create.gate_category],
  [
    "a subcategory that the town doesn't have",
    { subcategoryId: "COURIER_ON_FOOT" },
    "Выберите категорию заново: такой подкатегории в этом городе нет",
  ],
  [
    "an address nobody chose",
    { selectedAddress: null, addressInput: "Сов" },
    create.gate_address_select,
  ],
  ["a whole street", { selectedAddress: address(3) }, create.gate_address_vague],
  [
    "a pin that is hard to find",
    { selectedAddress: null, pinnedPoint: pin },
    create.gate_address_details,
  ],
  ["a day that doesn't exist", { scheduledDate: "31.02.2027" }, create.gate_date],
  ["a day too far", { scheduledDate: "28.12.2026" }, create.gate_date_range],
  ["an hour ago", { scheduledDate: "23.12.2026", scheduledTime: "11:00" }, create.gate_time_past],
  ["a price below the least", { pricePerformer: "99" }, create.gate_price],
  ["a price below the category's", { pricePerformer: "299" }, create.gate_price_low],
  ["a price above the category's", { pricePerformer: "50001" }, create.gate_price_high],
  ["a price that is no number", { pricePerformer: "1e9999" }, create.gate_price],
])("%s keeps the task back", (_case, fields, message) => {
  expect(messages({ ...courier, ...fields })).toEqual([message]);
});

test("a rate is counted with whole hours", () => {
  const movers = { ...courier, category: "MOVING", pricePerformer: "", hourlyRate: "500" };
  expect(messages(movers)).toEqual([create.gate_hours_whole, create.gate_price]);
  expect(requestOf({ ...movers, estimatedHours: "3" })).toMatchObject({
    pricePerformer: 1500,
    hourlyRate: 500,
  });
});

test("the start is sent in UTC, and a bare pin with its coordinates", () => {
  const task = requestOf({
    ...courier,
    selectedAddress: null,
    pinnedPoint: pin,
    addressDetails: "Синий забор",
  });
  const start = new Date(2026, 11, 24, 1, 30).toISOString();
  expect(task).toMatchObject({
    scheduledDate: start.slice(0, 10),
    scheduledTime: start.slice(11, 16),
    address: "Точка на карте: 56.85000, 35.90000",
    geoResolutionSource: "map_pin",
  });
  expect(CreateTaskRequestSchema.safeParse(task).error).toBeUndefined();
});

function route(change: (points: RoutePointDraft[]) => RoutePointDraft[] = (points) => points) {
  const [from, to] = seedRoute() as [RoutePointDraft, RoutePointDraft];
  const batch = {
    title: "Плитка",
    cargoPlaces: "6",
    cargoWeightKg: " 1200,5 ",
    cargoLengthM: "1,2",
    cargoWidthM: "0,8",
    cargoHeightM: "1",
    loader: "shipper",
  } as const;
  const first = { ...from, ...batch, instructions: "Загрузить" };
  const last = {
    ...to,
    address: "Тверь, наб. Афанасия Никитина, 38",
    location: { lat: 56.87, lng: 35.91 },
    instructions: "Разгрузить",
    unloader: "recipient",
    windowFrom: "10:00",
    windowTo: "12:00",
  } as const;
  return change([first, last]);
}

const cargo: Partial<CustCreateDraft> = {
  category: "CARGO",
  selectedAddress: address(0),
  scheduledDate: "24.12.2026",
  pricePerformer: "9000",
  cargoPurpose: "personal",
  cargoShipperFullName: "Смирнова Анна",
  routePoints: route(),
};

test("a cargo starts when its last point expects it, and its waybill can be shown", () => {
  const task = requestOf(cargo);
  expect(messages(cargo)).toEqual([]);
  expect(task).toMatchObject({ title: "Перевозка груза", estimatedHours: 12 });
  const start = new Date(2026, 11, 24, 10, 0).toISOString();
  expect([task.scheduledDate, task.scheduledTime]).toEqual([
    start.slice(0, 10),
    start.slice(11, 16),
  ]);
  expect(task.route?.[0]?.cargo?.estimatedWeightKg).toBe("1200.5");
  expect(CreateTaskRequestSchema.safeParse(task).error).toBeUndefined();
  expect(validateWaybillDraft(task).success).toBe(true);
});

test("a long subcategory's name is cut to the length of a title", () => {
  const task = requestOf({ ...cargo, subcategoryId: "CARGO_LONG" });
  expect(task.title).toHaveLength(60);
});

const last = (fields: Partial<RoutePointDraft>) => ({
  routePoints: route(([first, point]) => [first, { ...point, ...fields }] as RoutePointDraft[]),
});
const first = (fields: Partial<RoutePointDraft>) => ({
  routePoints: route(([point, end]) => [{ ...point, ...fields }, end] as RoutePointDraft[]),
});
test.each<[string, Partial<CustCreateDraft>, string[]]>([
  ["no place", last({ location: null }), ["Точка 2: выберите адрес или точку на карте"]],
  [
    "half a window",
    last({ windowTo: "" }),
    ["Точка 2: укажите начало и конец обязательного интервала последней точки"],
  ],
  [
    "a window backwards",
    last({ windowTo: "09:00" }),
    ["Точка 2: конец интервала должен быть позже начала"],
  ],
  [
    "a window out of reach",
    first({ windowFrom: "13:00", windowTo: "14:00" }),
    ["Точка 2: интервал заканчивается раньше, чем можно приехать с предыдущих точек"],
  ],
  [
    "half a phone",
    last({ contactPhone: "91234" }),
    ["Точка 2: введите телефон полностью или очистите поле"],
  ],
  [
    "a weight in words",
    first({ cargoWeightKg: "12 т" }),
    [
      "Точка 1: Проверьте ориентировочную массу в кг (положительное число)",
      "Укажите наименование и общий вес каждой партии груза",
    ],
  ],
  [
    "a value beyond the limit",
    { declaredCargoValue: "100000001" },
    ["Укажите стоимость груза от 1 до 100 000 000 ₽ или оставьте поле пустым"],
  ],
  ["no purpose", { cargoPurpose: undefined }, ["Укажите, для чего перевозится груз"]],
])("a cargo with %s is kept back", (_case, fields, expected) => {
  expect(messages({ ...cargo, ...fields })).toEqual(expected);
});

test("what a batch lacks leads to the card that holds the field", () => {
  const [from, to] = route() as [RoutePointDraft, RoutePointDraft];
  const placeOf = (routePoints: RoutePointDraft[]) =>
    formOf({ ...cargo, routePoints }).gates.map(({ place }) => place);
  const ready: RoutePointDraft = {
    ...from,
    key: "second",
    operation: "both",
    pickupKeys: [from.key],
    unloader: "recipient",
    location: pin,
  };
  const end = { ...to, pickupKeys: ["second"] };
  expect(placeOf([from, ready, end])).toEqual([]);
  // The contract judges the route as a whole, but the gate leads to the point.
  expect(placeOf([from, { ...ready, cargoWidthM: "" }, end])).toEqual(["point-1-cargo"]);
  // Two batches are loaded, but only one is ticked for unloading.
  const other = { ...from, key: "other", location: pin };
  expect(placeOf([from, other, { ...to, pickupKeys: ["other"] }])).toEqual(["point-2-cargo"]);
});

test("a delivery that is over already isn't offered", () => {
  expect(
    messages({
      ...cargo,
      scheduledDate: formatLocalDate(now),
      ...last({ windowFrom: "08:00", windowTo: "11:00" }),
    }),
  ).toEqual(["Интервал доставки уже закончился"]);
});

test("a waybill names the point with a title too long for it", () => {
  const task = requestOf({ ...cargo, ...first({ title: "П".repeat(61) }) });
  expect(validateWaybillDraft(task)).toEqual({
    success: false,
    gates: [
      {
        anchor: "route",
        message: "Точка 1: сократите наименование груза до 60 символов",
        place: "point-0-cargo",
      },
    ],
  });
});
