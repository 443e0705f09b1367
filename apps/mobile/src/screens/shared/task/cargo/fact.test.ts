import type { CargoFactView } from "@quorvel/contract/cargo";
import { expect, test } from "vitest";
import { expectedPlaces } from "./expectedPlaces";
import { emptyDraft, type FactDraft, missingIn } from "./factDraft";

const damaged: Partial<FactDraft> = { places: "3", condition: "cargo_damaged", remarks: "Скол" };
const intact: Partial<FactDraft> = { places: "3", condition: "no_visible_damage" };

test.each<[string, Partial<FactDraft>, number, string | null]>([
  ["the right number of packages, unharmed", intact, 0, null],
  ["another number without a remark", { ...intact, places: "2" }, 0, "Замечания"],
  ["another number with one", { ...intact, places: "2", remarks: "Недостача" }, 0, null],
  ["no package at all", { ...intact, places: "0", remarks: "Пусто" }, 0, "Груз выдан"],
  ["damage without a remark", { ...damaged, remarks: "  " }, 1, "Замечания"],
  ["damage without a photo", damaged, 0, "Фото повреждения"],
  ["damage with both", damaged, 1, null],
])("a handover of %s", (_, fields, photos, title) => {
  const missing = missingIn("delivered", { ...emptyDraft, ...fields }, 3, photos);
  expect(missing?.[0] ?? null).toBe(title);
});

test("as many packages are to be delivered as were received, once all of them are known", () => {
  const fact = (seq: number, kind: CargoFactView["kind"], places: number) => ({
    seq,
    kind,
    places,
  });
  const cargo = { places: null, pickupSeqs: [1, 2] };
  const first = [fact(1, "received", 3), fact(2, "delivered", 9)];
  expect(expectedPlaces("delivered", cargo, first)).toBeNull();
  const second = fact(2, "received", 4);
  expect(expectedPlaces("delivered", cargo, [...first, second])).toBe(7);
  // The answer to a fact is here before the fact has left the outbox.
  expect(expectedPlaces("delivered", cargo, [...first, second, second])).toBe(7);
});
