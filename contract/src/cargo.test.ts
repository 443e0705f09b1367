/*
 * Checks the cargo rules at three levels: the points of a route, the details of a whole task, and
 * a fact recorded about a batch. Route cases are built from small factories whose defaults pass,
 * so a case states only what departs from them. Route issues are compared as complete, ordered
 * lists, so an extra message or a changed order of checks fails here too.
 */
import { describe, expect, it } from "vitest";
import { type CargoFactRequest, CargoFactRequestSchema, CargoTaskDetailsSchema } from "./cargo";
import type { CargoPointDetails } from "./cargo-point";
import { type CargoRoutePoint, cargoRouteIssues } from "./cargo-route";

/**
 * `unloader` is left out, and `unloadingGaps` asks who unloads only when it is null, so these
 * defaults also pass at an unloading point. `changes` is spread last, so even an explicit
 * undefined replaces a default.
 */
const cargo = (changes: Partial<CargoPointDetails> = {}): CargoPointDetails => ({
  places: 3,
  estimatedWeightKg: "120.5",
  packaging: null,
  dimensions: null,
  loader: "shipper",
  loaderName: null,
  lengthM: "2",
  pickupSeqs: [],
  ...changes,
});
const load = (changes?: Partial<CargoPointDetails>): CargoRoutePoint => ({
  operation: "pickup",
  title: "Шкаф",
  cargo: cargo(changes),
});
/**
 * Has no title, because only `loadingGaps` asks for one. Batches count from 1: `unload(1)` takes
 * what the point at index 0 loaded.
 */
const unload = (...pickupSeqs: number[]): CargoRoutePoint => ({
  operation: "dropoff",
  cargo: cargo({ pickupSeqs }),
});

describe("cargo along a route", () => {
  // Issues found point by point come first and batches left without an unloading point come last,
  // so index 1 can precede index 0. A refused batch still counts as unloaded: the point at index 1
  // that names batch 2 is reported because 2 > 1, but batch 2 isn't reported again as left behind.
  // A `places` of 0 gives two messages, malformed and missing, whereas "1,5" is merely malformed,
  // since it isn't empty.
  it.each<[string, CargoRoutePoint[], [number, string][]]>([
    ["complete", [load(), unload(1)], []],
    [
      "nothing named at the unloading point",
      [load(), unload()],
      [
        [1, "Укажите, какой груз разгружаем"],
        [0, "Выберите точку выгрузки этой партии"],
      ],
    ],
    [
      "a batch unloaded twice",
      [load(), unload(1), unload(1)],
      [[2, "Партию можно выдать только на одной точке целиком"]],
    ],
    [
      "a batch named twice by one point",
      [load(), unload(1, 1)],
      [[1, "Партию можно выдать только на одной точке целиком"]],
    ],
    [
      "a point that unloads its own batch",
      [load(), { operation: "both", title: "Стол", cargo: cargo({ pickupSeqs: [2] }) }, unload(1)],
      [[1, "Груз должен быть забран на предыдущей точке"]],
    ],
    [
      "a batch of a point that loads nothing",
      [load(), unload(1), unload(2)],
      [[2, "Груз должен быть забран на предыдущей точке"]],
    ],
    [
      "a loading point that names batches",
      [load({ pickupSeqs: [1] }), unload(1)],
      [[0, "На точке погрузки нельзя указать выдаваемый груз"]],
    ],
    [
      "no cargo at a loading point",
      [{ operation: "pickup" }, unload(2)],
      [
        [0, "Заполните сведения о грузе"],
        [1, "Груз должен быть забран на предыдущей точке"],
        [0, "Выберите точку выгрузки этой партии"],
      ],
    ],
    [
      "figures that are no numbers",
      [load({ estimatedWeightKg: "1,5", places: 0 }), unload(1)],
      [
        [0, "Проверьте количество мест (1–1 000 000)"],
        [0, "Проверьте ориентировочную массу в кг (положительное число)"],
        [0, "Укажите количество мест"],
      ],
    ],
    [
      "a third party without a name",
      [load({ loader: "third_party", loaderName: "  " }), unload(1)],
      [[0, "Укажите название магазина, базы или склада"]],
    ],
  ])("%s", (_, points, expected) => {
    expect(cargoRouteIssues(points).map(({ index, message }) => [index, message])).toEqual(
      expected,
    );
  });

  // The last two columns are `rootCargo` and whether the length is demanded. A volume replaces the
  // length only when `rootCargo` is true, and an undefined length is never demanded, unlike null.
  it.each([
    ["emptied", { lengthM: null }, false, true],
    ["emptied beside a volume", { lengthM: null, volumeM3: "3" }, false, true],
    ["emptied beside a volume, any vehicle", { lengthM: null, volumeM3: "3" }, true, false],
    ["emptied without a volume, any vehicle", { lengthM: null }, true, true],
    ["never asked for", { lengthM: undefined }, false, false],
  ])("wants a length that was %s: %s", (_, changes, rootCargo, wanted) => {
    const messages = cargoRouteIssues([load(changes), unload(1)], rootCargo).map((i) => i.message);
    expect(messages).toEqual(wanted ? ["Укажите длину груза, м"] : []);
  });
});

it("allows another recipient only for a customer's personal cargo", () => {
  const details = {
    version: 6,
    shipperFullName: "Иван Петров",
    recipient: { fullName: "Анна Смирнова", phone: "+79001234567" },
    accompanyingDocuments: null,
    nonDangerousDeclared: true,
  };
  expect(CargoTaskDetailsSchema.safeParse({ ...details, purpose: "personal" }).success).toBe(true);
  // Matching against an array of one also fixes the number of issues, so the recipient must be the
  // sole complaint.
  expect(
    CargoTaskDetailsSchema.safeParse({ ...details, purpose: "business" }).error?.issues,
  ).toMatchObject([{ path: ["recipient"], params: { code: "CARGO_RECIPIENT_NOT_ALLOWED" } }]);
});

describe("a recorded cargo fact", () => {
  // A missing or unknown condition is reported alone, because the damage rules run only for a
  // known one. `photosExpected` waives the photos but not the remarks.
  it.each<[Partial<CargoFactRequest>, string[]]>([
    [{ condition: "no_visible_damage" }, []],
    [{ condition: null }, ["condition"]],
    [{ condition: "как новый" }, ["condition"]],
    [{ condition: "cargo_damaged" }, ["remarks", "photos"]],
    [{ condition: "cargo_damaged", photosExpected: true }, ["remarks"]],
    [{ condition: "packaging_damaged_cargo_intact", remarks: "Порвана плёнка" }, ["photos"]],
    [{ condition: "cargo_damaged", remarks: "Скол", photos: ["tasks/1.jpg"] }, []],
  ])("%j is refused on %j", (changes, paths) => {
    // Without `photos` in the changes, the schema's default of an empty list applies before the
    // damage rules count them.
    const fact = {
      id: "11111111-1111-1111-1111-111111111111",
      kind: "received",
      clientRecordedAt: "2026-03-01T10:00:00+03:00",
      location: { lat: 55.7, lng: 37.6 },
      places: 1,
      remarks: null,
      ...changes,
    };
    const issues = CargoFactRequestSchema.safeParse(fact).error?.issues ?? [];
    expect(issues.map(({ path }) => path.join("."))).toEqual(paths);
  });
});
