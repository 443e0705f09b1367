/*
 * Supplies two filled-in drafts for the create form, COURIER and CARGO. Both spread the same start
 * block, whose date is worked out when the module loads, and CARGO adds a route of ten linked
 * points.
 */
import type { CustCreateDraft } from "#/screens/customer/create/draft";
import type { RoutePointDraft } from "#/screens/customer/create/route/routePoints";

/* Finished drafts: only the tap that publishes them is missing. */

export type Draft = Partial<CustCreateDraft>;

/**
 * Only the street, the house and the coordinates vary. The register ids stay null.
 */
const address = (street: string, house: string, geoLat: number, geoLon: number) => ({
  value: `Тверь, ${street}, ${house}`,
  unrestrictedValue: `Тверская обл., Тверь, ${street}, ${house}`,
  components: {
    kladrId: null,
    fiasId: null,
    regionKladrId: null,
    city: "Тверь",
    settlement: null,
    street,
    house,
    geoLat,
    geoLon,
    qcGeo: 0,
  },
});

/**
 * 86 400 000 ms are 24 hours. The date is taken in Moscow time, so a machine in another zone gets
 * the same day.
 */
const tomorrow = new Date(Date.now() + 86_400_000).toLocaleDateString("ru-RU", {
  timeZone: "Europe/Moscow",
});

const start: Draft = {
  addressInput: "Тверь, ул. Трёхсвятская, 6",
  selectedAddress: address("ул. Трёхсвятская", "6", 56.8597, 35.9118),
  scheduledDate: tomorrow,
};

export const COURIER: Draft = {
  ...start,
  category: "COURIER",
  title: "Забрать документы",
  scheduledTime: "12:00",
  estimatedHours: "1",
  pricePerformer: "650",
};

const LAST = 9;
const GOODS = ["Плитка", "Сухие смеси", "Двери", "Радиаторы", "Окна", "Ламинат"];

/** Six batches are loaded at six places. The first unloading point takes the first two of them. */
const tenPoints = Array.from({ length: LAST + 1 }, (_, at): RoutePointDraft => {
  // GOODS has six entries, so positions 6 to 9 get undefined here, which makes them unloading
  // points.
  const batch = GOODS[at];
  // Position 8 gives index 2 and so batches 3 and 4, which become the keys point-3 and point-4.
  // Loading positions give a negative index and fall back to an empty list. Each batch appears
  // once, so all are unloaded.
  const unloaded = [[0, 1], [2], [3, 4], [5]][at - GOODS.length] ?? [];
  return {
    key: `point-${at}`,
    operation: batch ? "pickup" : "dropoff",
    address: `Тверь, ул. Склизкова, ${at * 7 + 3}`,
    location: { lat: 56.84 + at * 0.004, lng: 35.9 + (at % 3) * 0.02 },
    title: batch ?? "",
    instructions: batch ? "Загрузить через задние ворота" : "Сдать кладовщику",
    briefPhotos: [],
    briefPhotoUris: {},
    cargoDescription: batch ? "Хрупкое, не ставить друг на друга" : "",
    contactName: "Сергей",
    contactPhone: "9123456789",
    windowFrom: at === LAST ? "14:00" : "",
    windowTo: at === LAST ? "18:00" : "",
    ...(batch
      ? {
          cargoPlaces: "6",
          cargoWeightKg: "250,5",
          cargoLengthM: "1,2",
          cargoWidthM: "0,8",
          cargoHeightM: "1",
          loader: "shipper",
        }
      : { unloader: "recipient", pickupKeys: unloaded.map((from) => `point-${from}`) }),
  };
});

export const CARGO: Draft = {
  ...start,
  category: "CARGO",
  subcategoryId: "CARGO_TRUCK",
  routePoints: tenPoints,
  cargoShipperFullName: "Смирнова Анна Игоревна",
  cargoPurpose: "personal",
  declaredCargoValue: "250000",
  pricePerformer: "18000",
};
