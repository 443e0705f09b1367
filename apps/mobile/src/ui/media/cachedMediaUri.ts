import { useEffect, useState } from "react";
import { ensureCachedMedia, getCachedMediaUri, peekCachedMedia } from "#/session/mediaCache";

type MediaAddress = {
  /** Where the picture can be drawn from: the device's own copy or the server. */
  uri: string | null;
  /** Whether the search for a copy is over. */
  ready: boolean;
};

/** The address, if it is known without reading the disk. */
function known(remote: string | null | undefined): MediaAddress | undefined {
  if (!remote) return { uri: null, ready: true };
  const copy = peekCachedMedia(remote);
  if (copy === undefined) return undefined;
  return { uri: copy ?? remote, ready: true };
}

/** Prefers the copy on the device; a picture without one is downloaded for the next time. */
export function useCachedMediaUri(remote: string | null | undefined): MediaAddress {
  const [address, setAddress] = useState(() => known(remote) ?? { uri: null, ready: false });

  useEffect(() => {
    const now = known(remote);
    if (now || !remote) {
      setAddress((before) => (now && now.uri !== before.uri ? now : before));
      return;
    }
    let left = false;
    void getCachedMediaUri(remote).then((copy) => {
      if (left) return;
      setAddress({ uri: copy ?? remote, ready: true });
      if (!copy) void ensureCachedMedia(remote);
    });
    return () => {
      left = true;
    };
  }, [remote]);

  return address;
}
