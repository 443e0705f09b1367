import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import type { ReactElement } from "react";

type Options = NativeStackNavigationOptions;

export type Route = {
  screen: ReactElement;
  /** Brings the screen before it opens. */
  load?: () => Promise<unknown>;
  /** Where the route differs from the others of its stack; it may depend on the parameters. */
  options?: Options | ((opened: { route: { params?: object } }) => Options);
};

/** A stack's routes; the first one opens with it. */
export type Routes<Params> = { readonly [Name in keyof Params]: Route };

export const modal = { presentation: "modal" } as const;
