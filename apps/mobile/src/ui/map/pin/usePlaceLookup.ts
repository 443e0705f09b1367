import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useEffect, useRef, useState } from "react";
import { useReverseGeocode } from "#/api/addresses";
import type { GeoPoint } from "../../geo/distance";
import { isSamePlace } from "./isSamePlace";

/** How long the camera must rest: while it is being dragged it also stops for moments. */
const restMs = 500;

type Search = {
  /** How far around a place its address is looked for. */
  radiusMeters: number;
  enabled?: boolean;
};

/** Finds the address of the latest place asked for. Answers for earlier places are ignored. */
export function usePlaceLookup({ radiusMeters, enabled = true }: Search) {
  const { mutateAsync: reverseGeocode } = useReverseGeocode();
  const [isAnswered, setAnswered] = useState(false);
  const [isLeaving, setLeaving] = useState(false);
  const [address, setAddress] = useState<AddressSuggestion | null>(null);
  const latest = useRef<GeoPoint>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      latest.current = undefined;
    },
    [],
  );

  const ask = async (place: GeoPoint) => {
    const found = await reverseGeocode({ ...place, radiusMeters, count: 1 }).catch(() => []);
    if (latest.current !== place) return;
    setAddress(found[0] ?? null);
    setAnswered(true);
  };

  const lookUp = (place: GeoPoint, delay = 0) => {
    setLeaving(false);
    if (!enabled || (latest.current && isSamePlace(latest.current, place))) return;
    latest.current = place;
    clearTimeout(timer.current);
    setAnswered(false);
    if (delay === 0) void ask(place);
    else timer.current = setTimeout(() => void ask(place), delay);
  };

  const isReady = !isLeaving && (!enabled || isAnswered);
  return {
    /** The map stands still, and the search for its address is over. */
    isReady,
    address: isReady ? address : null,
    /** The previous address, until the next one arrives: it is at least nearby. */
    lastAddress: address,
    /** Call it when the map starts to move away. */
    leave: () => setLeaving(true),
    lookUpNow: (place: GeoPoint) => lookUp(place),
    lookUpAtRest: (place: GeoPoint) => lookUp(place, restMs),
    /** The address, if it belongs to this place. */
    addressAt: (place: GeoPoint) =>
      isAnswered && latest.current && isSamePlace(latest.current, place) ? address : null,
  };
}
