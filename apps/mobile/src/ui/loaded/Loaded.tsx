import type { ReactNode } from "react";
import { NotLoaded, type NotLoadedLook } from "./NotLoaded";
import { NotRefreshed } from "./NotRefreshed";
import { heldData, type Reading } from "./reading";

type Props<Data> = NotLoadedLook & {
  query: Reading<Data>;
  children: (data: Data) => ReactNode;
};

/**
 * Draws a query's data. When reading it again fails, the data stays, and a line above it says so.
 * Only a refusal removes the data.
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
