/*
 * Suggests addresses from a built-in list of streets, either for typed text or around a point.
 * Houses aren't stored: a street has a path and a last house number, and placeOf calculates a
 * position from them. Both searches pick streets first and then turn each into an answer through
 * suggestion, which accepts null for a street without a house.
 */
import type { AddressSuggestion } from "@quorvel/contract";
import { metresBetween, type Point } from "../tasks/distance";
import { type Street, streets } from "./streets";

/** Words such as "street" or "house", which people often leave out or shorten. */
const KINDS = new Set(
  "г город ул улица пр просп проспект наб набережная б бул бульвар ш шоссе д дом дер деревня пос посёлок поселок обл область россия".split(
    " ",
  ),
);
const SERVICE_CENTRE = { lat: 56.8587, lng: 35.9176 };
const SERVICE_RADIUS_M = 30_000;
/** Precision of the coordinates: the house itself, or only its street. */
const HOUSE = 0;
const STREET = 2;

/**
 * "ё" becomes "е" before the split, because it lies outside the range а-я and would otherwise cut
 * a word in two. The slash is kept, so "12/3" remains one word.
 */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replaceAll("ё", "е")
    .split(/[^а-яa-z0-9/]+/)
    .filter((word) => word !== "");

/** A house's position, as if all numbers were spread evenly along the street. */
function placeOf({ path, lastHouse }: Street, house: number): Point {
  const points = path.map(([lat, lng]) => ({ lat, lng }));
  const legs = points.slice(1).map((to, at) => {
    const from = points[at] ?? to;
    return { from, to, length: metresBetween(from, to) };
  });
  const whole = legs.reduce((sum, { length }) => sum + length, 0);
  // Dividing by lastHouse + 1 keeps the last house short of the street's end. On a street of 1000
  // metres with 19 houses, house 5 lies 1000 * 5 / 20 = 250 metres along. The loop then uses up
  // this distance leg by leg.
  let left = (whole * house) / (lastHouse + 1);
  for (const { from, to, length } of legs) {
    if (left <= length) {
      const part = left / length;
      return {
        lat: from.lat + (to.lat - from.lat) * part,
        lng: from.lng + (to.lng - from.lng) * part,
      };
    }
    left -= length;
  }
  // A path of a single point has no legs, so that point is the answer.
  return points.at(-1) ?? SERVICE_CENTRE;
}

/**
 * Five decimals are about a metre of latitude.
 */
const rounded = (degrees: number) => Math.round(degrees * 1e5) / 1e5;

function suggestion(street: Street, house: string | null): AddressSuggestion {
  // A street without a house is placed at its middle: with 19 houses the number is 10, and 10 / 20
  // is half the length. For "12/3" the number is 12, while the text of the address keeps the whole
  // "12/3".
  const number = house === null ? (street.lastHouse + 1) / 2 : Number.parseInt(house, 10);
  const { lat, lng } = placeOf(street, number);
  const value = [street.city, street.name, ...(house === null ? [] : [house])].join(", ");
  const isCity = /^[А-Я]/.test(street.city);
  return {
    value,
    unrestrictedValue: street.city === "Москва" ? value : `Тверская обл., ${value}`,
    components: {
      kladrId: null,
      fiasId: null,
      regionKladrId: street.city === "Москва" ? "7700000000000" : "6900000000000",
      city: isCity ? street.city : null,
      settlement: isCity ? null : street.city,
      street: street.name,
      house,
      geoLat: rounded(lat),
      geoLon: rounded(lng),
      qcGeo: house === null ? STREET : HOUSE,
    },
  };
}

/** Finds streets by the beginnings of their words. The last number is the house. */
export function suggestAddresses(text: string, count: number): AddressSuggestion[] {
  const typed = wordsOf(text);
  // The first word is never taken as the house. "ул Советская 12" gives the house "12" and the
  // single name "советская", since "ул" is one of KINDS.
  const house = typed.slice(1).findLast((word) => /^\d/.test(word)) ?? null;
  const names = typed.filter((word) => word !== house && !KINDS.has(word));
  const saidIn = (words: string) => {
    const own = wordsOf(words);
    return names.filter((name) => own.some((word) => word.startsWith(name))).length;
  };
  // Every typed name must begin some word of the region, city or street. Streets that match by
  // their own name come before those that match by city. The filter makes a new array, so sorting
  // leaves the shared list alone.
  const found = streets
    .filter(({ city, name }) => saidIn(`Тверская ${city} ${name}`) === names.length)
    .sort((a, b) => saidIn(b.name) - saidIn(a.name));
  if (house !== null) {
    return found
      .filter(({ lastHouse }) => Number.parseInt(house, 10) <= lastHouse)
      .slice(0, count)
      .map((street) => suggestion(street, house));
  }
  // The street alone is too vague for a task, so a few of its houses follow.
  return found
    .flatMap((street) => [
      suggestion(street, null),
      ...(found.length <= 3 ? ["1", "5", "14", "22"] : []).map((each) => suggestion(street, each)),
    ])
    .slice(0, count);
}

/** The nearest house of each street around a point, sorted by distance. */
export function addressesNear(
  point: Point,
  { radiusMeters, count }: { radiusMeters: number; count: number },
): AddressSuggestion[] {
  return streets
    .flatMap((street) => {
      const houses = Array.from({ length: street.lastHouse }, (_, at) => at + 1);
      const distances = houses.map((house) => ({
        house,
        distance: metresBetween(placeOf(street, house), point),
      }));
      // There is no starting value, so this throws for an empty list: every street needs a
      // lastHouse of at least 1.
      const nearest = distances.reduce((best, each) =>
        each.distance < best.distance ? each : best,
      );
      return nearest.distance <= radiusMeters ? [{ street, ...nearest }] : [];
    })
    .sort((a, b) => a.distance - b.distance)
    .slice(0, count)
    .map(({ street, house }) => suggestion(street, String(house)));
}

export const inServiceArea = (point: Point) =>
  metresBetween(point, SERVICE_CENTRE) <= SERVICE_RADIUS_M;
