import type { ReactNode } from "react";
import { useIsOnline } from "#/base/connectivity";
import { NotLoaded, type NotLoadedLook } from "./NotLoaded";
import type { Reading } from "./reading";

type Props = NotLoadedLook & {
  query: Reading;
  /** Shown when the list is empty. */
  children: ReactNode;
};

/** Stands in for a list's rows. Only a recent successful answer proves that the list is empty. */
export function NoRows({ query, children, ...look }: Props) {
  const isOnline = useIsOnline();
  const isKnown = query.data !== undefined && !query.error && (isOnline || !look.offline);
  return isKnown ? children : <NotLoaded query={query} {...look} />;
}
