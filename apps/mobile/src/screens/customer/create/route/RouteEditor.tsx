import type { ReactNode } from "react";
import type { GeoPoint } from "../../../../ui/geo/distance";

type Props = {
  /** Where the task itself is: the route's first point. */
  taskPoint: GeoPoint | null;
  /** The points that show their header alone. */
  collapsedPointKeys: ReadonlySet<string>;
  onTogglePoint: (key: string) => void;
  /** The form's own address block, for the first point. */
  firstPointAddressFields: ReactNode;
  /** Opens the map for a point, at `start` when a place to begin at is known. */
  onPickPoint: (key: string, start: GeoPoint | null) => void;
  /** Below the route's map. */
  children?: ReactNode;
};

/** The stops of a cargo task. Reads the route from the create draft and writes it back. */
export const RouteEditor = ({ firstPointAddressFields, children }: Props) => (
  <>
    {firstPointAddressFields}
    {children}
  </>
);
