import type { ReactNode } from "react";
import { NotLoaded, type NotLoadedLook } from "./NotLoaded";
import { NotRefreshed } from "./NotRefreshed";
import { heldData, type Reading } from "./reading";

type Props<Data> = NotLoadedLook & {
  query: Reading<Data>;
  children: (data: Data) => ReactNode;
};

/**
 * The part of a screen that needs a query's data. Once drawn it stays when reading again fails, and
 * the failure is told above it; only a refusal takes it away.
 */
export function Loaded<Data>({ query, children, ...look }: Props<Data>) {
  const data = heldData(query);
  if (data === undefined) return <NotLoaded query={query} {...look} />;
  return (
    <>
      <NotRefreshed query={query} />
      {children(data)}
    </>
  );
}
