import { type ComponentType, lazy } from "react";

type Loaded<Props> = { default: ComponentType<Props> };

/**
 * A component whose code is loaded when it is first drawn. Without a network it waits for the next
 * one: React's own `lazy` would fail and take the whole application down.
 */
export const lazyOnline = <Props>(load: () => Promise<Loaded<Props>>) => {
  const loadOnline = (): Promise<Loaded<Props>> =>
    load().catch(async () => {
      await new Promise((resolve) => window.addEventListener("online", resolve, { once: true }));
      return loadOnline();
    });
  return lazy(loadOnline);
};
