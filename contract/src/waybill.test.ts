/*
 * Checks which issues a waybill draft reports. A complete draft is the base, and each case
 * replaces whole top-level fields, so `route` rebuilds both points whenever one detail differs.
 */
import { expect, it } from "vitest";
import { type WaybillDraftRequest, WaybillDraftRequestSchema } from "./waybill";

const cargo = {
  places: 3,
  estimatedWeightKg: "120.5",
  packaging: null,
  dimensions: null,
  loader: "shipper",
  loaderName: null,
  pickupSeqs: [] as number[],
} as const;
const place = { address: "Тверская, 1", location: { lat: 55.7, lng: 37.6 }, instructions: "Везти" };
/**
 * `loaded` changes only the pickup's cargo. With `windowed` false, the spread adds nothing, so the
 * window keys are absent, not undefined.
 */
const route = (loaded: object = {}, windowed = true): WaybillDraftRequest["route"] => [
  { ...place, operation: "pickup", title: "Шкаф", cargo: { ...cargo, ...loaded } },
  {
    ...place,
    operation: "dropoff",
    cargo: { ...cargo, pickupSeqs: [1] },
    ...(windowed && { windowFrom: "10:00", windowTo: "12:00" }),
  },
];
/**
 * Without `subcategoryId`, the route is checked by the rules for a cargo that any vehicle may
 * take.
 */
const draft: WaybillDraftRequest = {
  category: "CARGO",
  cargo: {
    version: 6,
    purpose: "personal",
    shipperFullName: "Иван Петров",
    recipient: null,
    accompanyingDocuments: null,
    nonDangerousDeclared: true,
  },
  routeSchedule: { date: "2026-03-01", utcOffsetMinutes: 180 },
  scheduledDate: "2026-03-01",
  scheduledTime: "07:00",
  estimatedHours: 12,
  pricePerformer: 5000,
  route: route(),
};
const volumeOnly = route({ lengthM: null, volumeM3: "3" });

// With `cargo` undefined the route's cargo isn't checked, so `places: null` adds no second issue.
// Likewise, the missing window is reported only while there is a schedule to resolve.
it.each<[string, Partial<WaybillDraftRequest>, string[]]>([
  ["a complete draft", {}, []],
  ["a volume for a length while any vehicle may come", { route: volumeOnly }, []],
  [
    "a volume for a length with the vehicle's class chosen",
    { route: volumeOnly, subcategoryId: "CARGO_GAZELLE" },
    ["route.0.cargo: Укажите длину груза, м"],
  ],
  [
    "no cargo details",
    { cargo: undefined, route: route({ places: null }) },
    ["cargo.purpose: Укажите, для чего перевозится груз"],
  ],
  [
    "no delivery window",
    { route: route({}, false) },
    ["routeSchedule: Укажите обязательный интервал доставки у последней точки"],
  ],
  ["no delivery window and no schedule", { route: route({}, false), routeSchedule: undefined }, []],
  [
    "a day and a time that don't exist",
    { scheduledDate: "2026-02-30", scheduledTime: "25:00" },
    ["scheduledDate: Некорректная дата", "scheduledTime: Некорректное время"],
  ],
])("%s", (_, changes, expected) => {
  const { error } = WaybillDraftRequestSchema.safeParse({ ...draft, ...changes });
  // The full list is compared in order, so an additional issue fails a case too.
  expect(error?.issues.map(({ path, message }) => `${path.join(".")}: ${message}`) ?? []).toEqual(
    expected,
  );
});
