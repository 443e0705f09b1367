import { type ComponentType, lazy } from "react";

type Loaded<Props> = { default: ComponentType<Props> };

/**
 * A part of a screen whose code comes when it is first drawn. Without a network it comes with the
 * next one: the library's own lazy components would take the whole application down.
 */
export const lazyOnline = <Props>(load: () => Promise<Loaded<Props>>) => {
  const loadOnline = (): Promise<Loaded<Props>> =>
    load().catch(async () => {
      await new Promise((resolve) => window.addEventListener("online", resolve, { once: true }));
      return loadOnline();
    });
  return lazy(loadOnline);
};
