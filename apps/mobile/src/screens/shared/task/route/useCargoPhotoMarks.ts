import type { CargoFactView } from "@quorvel/contract/cargo";
import { useState } from "react";
import { POLL_MS } from "#/api/freshness";

type Kind = CargoFactView["kind"];
type Mark = { seq: number; kind: Kind; until: number };

const WAIT_MS = 120_000;

/**
 * A cargo fact reaches the server before its photos do. After one was recorded, the route is read
 * every few seconds until it has the photos, for two minutes at most.
 */
export function useCargoPhotoMarks() {
  const [marks, setMarks] = useState<readonly Mark[]>([]);
  const add = (seq: number, kind: Kind) =>
    setMarks((held) => [...held, { seq, kind, until: Date.now() + WAIT_MS }]);
  /** Undefined when no photos are awaited. */
  const intervalFor = (facts: readonly CargoFactView[] = []): number | undefined =>
    marks.some((mark) => mark.until > Date.now() && !hasPhotos(facts, mark))
      ? POLL_MS.sentPhotos
      : undefined;
  return { add, intervalFor };
}

const hasPhotos = (facts: readonly CargoFactView[], { seq, kind }: Mark): boolean =>
  facts.some((fact) => fact.seq === seq && fact.kind === kind && fact.photoUrls.length > 0);
