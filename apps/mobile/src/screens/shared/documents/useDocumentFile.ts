import { useEffect, useState } from "react";
import type { WorkingParams } from "../../../navigation/params";
import { ensureCachedMedia, renewCachedMedia } from "../../../session/mediaCache";
import { isWebAddress } from "./useWaybillViewer";

type Document = WorkingParams["Waybill"]["document"];
type State = { file?: string; failed?: boolean };

/** The document as a file of this device, downloaded when it isn't there yet. */
export function useDocumentFile({ downloadUrl, localUri }: Document) {
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<State & { attempt: number }>({ attempt });

  useEffect(() => {
    let left = false;
    void findFile({ downloadUrl, localUri }, attempt > 0).then((found) => {
      if (!left) setState({ attempt, ...found });
    });
    return () => {
      left = true;
    };
  }, [attempt, downloadUrl, localUri]);

  const current: State = state.attempt === attempt ? state : {};
  return {
    file: current.failed ? undefined : current.file,
    failed: current.failed ?? false,
    onFailed: () => setState({ attempt, failed: true }),
    retry: () => setAttempt(attempt + 1),
  };
}

/** Whoever tries again may have a copy that can't be read. */
async function findFile({ downloadUrl, localUri }: Document, isAgain: boolean): Promise<State> {
  if (!isWebAddress(downloadUrl)) return { failed: true };
  const renewed = isAgain ? await renewCachedMedia(downloadUrl) : null;
  const file = renewed ?? localUri ?? (await ensureCachedMedia(downloadUrl));
  return file?.startsWith("file://") ? { file } : { failed: true };
}
