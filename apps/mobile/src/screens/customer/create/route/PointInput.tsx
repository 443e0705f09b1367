import type { ComponentProps } from "react";
import { Input } from "#/ui/kit/Input";
import { patchPoint } from "./editRoute";
import type { RoutePointDraft } from "./routePoints";
import { useRoutePoint } from "./useRoutePoint";

type Texts = {
  [Field in keyof RoutePointDraft]-?: NonNullable<RoutePointDraft[Field]> extends string
    ? Field
    : never;
}[keyof RoutePointDraft];

/** The fields with free text: no keys and no choices. */
type PointText = Exclude<Texts, "key" | "operation" | "loader" | "unloader">;

type Props = Omit<ComponentProps<typeof Input>, "value" | "onChangeText"> & {
  pointKey: string;
  field: PointText;
  /** Removes from a typed text what doesn't belong into the field. */
  clean?: (text: string) => string;
};

/** A text of a route point. */
export function PointInput({ pointKey, field, clean, ...input }: Props) {
  const value = useRoutePoint(pointKey, (point) => point[field]) ?? "";
  return (
    <Input
      {...input}
      value={value}
      onChangeText={(text) => patchPoint(pointKey, { [field]: clean ? clean(text) : text })}
    />
  );
}
