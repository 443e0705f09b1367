import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import type { ReactElement } from "react";

type Options = NativeStackNavigationOptions;

export type Route = {
  screen: ReactElement;
  /** Loads the screen's code before the screen opens. */
  load?: () => Promise<unknown>;
  /** Options that differ from the stack's usual ones. They may depend on the parameters. */
  options?: Options | ((opened: { route: { params?: object } }) => Options);
};

/** A stack's routes. The stack opens with the first one. */
export type Routes<Params> = { readonly [Name in keyof Params]: Route };

export const modal = { presentation: "modal" } as const;
