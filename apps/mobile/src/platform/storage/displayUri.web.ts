import { useEffect, useState } from "react";
import { reachable } from "../web/playedHosts.web";
import { files } from "./files";

/** A stored file gets an address that the browser can show; any other address serves as it is. */
export function useDisplayUri(uri: string | null | undefined): string | undefined {
  const [shown, setShown] = useState<{ file: string; uri: string }>();
  const file = uri?.startsWith("file://") ? uri : undefined;
  useEffect(() => {
    if (!file) return;
    let left = false;
    // A missing file fails where it is drawn, as on a phone.
    const address = files.displayUri(file).catch(() => file);
    void address.then((shownAt) => {
      if (!left) setShown({ file, uri: shownAt });
    });
    return () => {
      left = true;
    };
  }, [file]);
  if (!file) return uri ? reachable(uri) : undefined;
  return shown?.file === file ? shown.uri : undefined;
}
