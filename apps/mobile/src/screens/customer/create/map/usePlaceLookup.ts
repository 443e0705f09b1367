import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useEffect, useRef, useState } from "react";
import { useReverseGeocode } from "../../../../api/addresses";
import type { GeoPoint } from "../../../../ui/geo/distance";
import { ADDRESS_RADIUS_M } from "../place";
import { isSamePlace } from "./isSamePlace";

/** A camera that is still being dragged stops more than once. */
const restMs = 500;

/** The address at the last place asked for. Answers that were overtaken are dropped. */
export function usePlaceLookup({ enabled }: { enabled: boolean }) {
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
    const found = await reverseGeocode({
      ...place,
      radiusMeters: ADDRESS_RADIUS_M,
      count: 1,
    }).catch(() => []);
    if (latest.current !== place) return;
    setAddress(found[0] ?? null);
    setAnswered(true);
  };

  const lookUp = (place: GeoPoint, delay = 0) => {
    setLeaving(false);
    if (!enabled || (latest.current && isSamePlace(latest.current, place))) return;
    latest.current = place;
    clearTimeout(timer.current);
    setAddress(null);
    setAnswered(false);
    if (delay === 0) void ask(place);
    else timer.current = setTimeout(() => void ask(place), delay);
  };

  return {
    /** The point can be taken: the map rests, and whether it has an address is known. */
    isReady: !isLeaving && (!enabled || isAnswered),
    address: isLeaving ? null : address,
    /** The map moves away from the last place. */
    leave: () => setLeaving(true),
    lookUpNow: (place: GeoPoint) => lookUp(place),
    lookUpAtRest: (place: GeoPoint) => lookUp(place, restMs),
    /** The address as long as it is the one of this place. */
    addressAt: (place: GeoPoint) =>
      latest.current && isSamePlace(latest.current, place) ? address : null,
  };
}
