import { createContext, useContext } from "react";

/** False for a screen that lies under another one or behind another tab. */
export const ScreenShown = createContext(true);

/** For lists: what happens to them while nobody looks is read when they are seen again. */
export const useIsShown = (): boolean => useContext(ScreenShown);
