import type { AddressSuggestion } from "@quorvel/contract/geo";
import { beforeEach, expect, test } from "vitest";
import { useCustCreateDraft } from "../draft";
import { pinUnder } from "../place";
import { makeRoutePoint } from "../route/routePoints";
import { confirmPin } from "./confirmPin";
import { openingPoint } from "./openingPoint";

const point = { lat: 56.85, lng: 35.9 };
const found = { value: "Тверь, Советская, 14" } as AddressSuggestion;
const draft = useCustCreateDraft.getState;

beforeEach(() => draft().reset());

test("the task's own place keeps the typed address where none was found", () => {
  draft().set("addressInput", "у старой мельницы");
  confirmPin({}, point, null);
  expect(draft()).toMatchObject({
    pinnedPoint: point,
    geoSource: "map_pin",
    selectedAddress: null,
    addressInput: "у старой мельницы",
  });
  confirmPin({}, point, found);
  expect(draft()).toMatchObject({ selectedAddress: found, addressInput: found.value });
});

test.each([
  ["its flat", "Тверь, Советская, 14", "Тверь, Советская, 14, кв. 5", point],
  ["another street", "Тверь, Советская, 14", "Тверь, Ленина, 3", null],
  ["another house", "Тверь, Советская, 1", "Тверь, Советская, 14", null],
  ["another name where there is no house", "деревня Боровлёво", "у старой мельницы", point],
])("a pin whose address is typed over with %s", (_case, pinAddress, text, left) => {
  expect(pinUnder(text, { pinnedPoint: point, pinAddress }).pinnedPoint).toEqual(left);
});

test.each([
  ["a few steps away stays", { geoLat: 56.851, geoLon: 35.9 }, found.value],
  ["far away goes", { geoLat: 56.86, geoLon: 35.9 }, ""],
])("a pin without an address: one that was chosen %s", (_case, components, kept) => {
  draft().set("selectedAddress", { ...found, components } as AddressSuggestion);
  draft().set("addressInput", found.value);
  confirmPin({}, point, null);
  expect(draft()).toMatchObject({ selectedAddress: null, addressInput: kept });
});

test.each([
  [found, found.value, true],
  [null, "Точка на карте: 56.85000, 35.90000", false],
])("a route point with the address %o reads %s", (address, line, mapPinAddressResolved) => {
  const [first, second] = [makeRoutePoint("pickup"), makeRoutePoint("dropoff")];
  draft().set("routePoints", [first, second]);
  confirmPin({ target: "route", routePointKey: second.key }, point, address);
  const placed = { ...second, location: point, address: line, mapPinAddressResolved };
  expect(draft().routePoints).toEqual([first, placed]);
  expect(draft().pinnedPoint).toBeNull();
});

test.each([
  [{ initialLat: 56.85, initialLng: 35.9 }, point],
  [{ initialLat: "56.85", initialLng: "35.9" }, null],
  [{ initialLat: Number.NaN, initialLng: 35.9 }, null],
  [{ initialLat: 91, initialLng: 35.9 }, null],
  [undefined, null],
])("opened with %o", (params, start) => expect(openingPoint(params)).toEqual(start));
