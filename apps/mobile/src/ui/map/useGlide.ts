import { useEffect, useRef, useState } from "react";
import { isMotionReduced } from "#/platform/window/motion";
import type { GeoPoint } from "../geo/distance";

const GLIDE_MS = 1_000;

/** Moves smoothly to each new place instead of jumping there. */
export function useGlide({ lat, lng }: GeoPoint): GeoPoint {
  const [shown, setShown] = useState<GeoPoint>({ lat, lng });
  const last = useRef(shown);
  useEffect(() => {
    const from = last.current;
    if (from.lat === lat && from.lng === lng) return undefined;
    const start = Date.now();
    const move = () => {
      const share = isMotionReduced() ? 1 : Math.min(1, (Date.now() - start) / GLIDE_MS);
      last.current = {
        lat: from.lat + share * (lat - from.lat),
        lng: from.lng + share * (lng - from.lng),
      };
      setShown(last.current);
      if (share < 1) frame = requestAnimationFrame(move);
    };
    let frame = requestAnimationFrame(move);
    return () => cancelAnimationFrame(frame);
  }, [lat, lng]);
  return shown;
}
