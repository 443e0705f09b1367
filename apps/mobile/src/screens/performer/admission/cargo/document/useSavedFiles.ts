import type { PerformerDocumentDetail } from "@quorvel/contract/performer-documents";
import { useState } from "react";
import { useFirstAddresses } from "#/ui/media/useFirstAddresses";
import type { Side } from "./sides";

/** The files of a saved document. Their addresses expire, and are then asked for anew. */
export function useSavedFiles(
  detail: PerformerDocumentDetail | undefined,
  readAgain: () => Promise<boolean>,
) {
  const [round, setRound] = useState(0);
  const [isLost, setLost] = useState(false);
  const saved: [Side, string | null | undefined][] = [
    ["front", detail?.fileUrl],
    ["back", detail?.fileSecondUrl],
    ["third", detail?.fileThirdUrl],
  ];
  const sides = saved.flatMap(([side, uri]) => (uri ? [[side, uri] as const] : []));
  const first = useFirstAddresses(sides.map(([side, uri]) => [`${side} ${round}`, uri]));

  const reload = async () => {
    setLost(false);
    if (await readAgain()) setRound((last) => last + 1);
    else setLost(true);
  };
  return {
    sides: sides.map(([side]) => side),
    uriOf: (side: Side) => first.get(`${side} ${round}`),
    isPdf: detail?.fileIsPdf ?? false,
    /** Changes when the files have to be loaded again: a `key` for what shows them. */
    round,
    isLost,
    onLost: () => setLost(true),
    reload: () => void reload(),
  };
}
