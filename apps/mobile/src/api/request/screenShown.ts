import { createContext, useContext } from "react";

/** False for a screen that lies under another one or behind another tab. */
export const ScreenShown = createContext(true);

/** For lists: a hidden one isn't fetched, and catches up when it is shown again. */
export const useIsShown = (): boolean => useContext(ScreenShown);
