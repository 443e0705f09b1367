import type { ReactNode } from "react";
import { useIsOnline } from "#/base/connectivity";
import { NotLoaded, type NotLoadedLook } from "./NotLoaded";
import type { Reading } from "./reading";

type Props = NotLoadedLook & {
  query: Reading;
  /** What an answer without rows means. */
  children: ReactNode;
};

/** In the place of a list's rows. Only a recent answer tells that there are none. */
export function NoRows({ query, children, ...look }: Props) {
  const isOnline = useIsOnline();
  const isKnown = query.data !== undefined && !query.error && (isOnline || !look.offline);
  return isKnown ? children : <NotLoaded query={query} {...look} />;
}
