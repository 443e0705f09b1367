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

/** Texts that anything may be typed into. */
type PointText = Exclude<Texts, "key" | "operation" | "loader" | "unloader">;

type Props = Omit<ComponentProps<typeof Input>, "value" | "onChangeText"> & {
  pointKey: string;
  field: PointText;
  /** What is kept of a typed text. */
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
