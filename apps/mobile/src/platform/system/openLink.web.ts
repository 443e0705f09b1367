import { Linking } from "react-native";
import { reachable } from "../web/playedHosts.web";

/** A page never learns whether another application took an address, or whether there is one. */
const isForBrowser = (address: string): boolean => /^(https?|tel|mailto):/i.test(address);

export const openInOtherApp = async (address: string): Promise<void> => {
  if (!isForBrowser(address)) throw new Error("A browser doesn't open other applications");
  await Linking.openURL(reachable(address));
};

export const openLink = (address: string): void => void openInOtherApp(address).catch(() => {});

export const canOpenLink = async (address: string): Promise<boolean> => isForBrowser(address);

/** Opens a page in a new tab: in a frame, the browser's error page would look like a loaded one. */
export function openInTab(address: string): boolean {
  openLink(address);
  return true;
}
