import type { PropsWithChildren } from "react";
import { FullWindowOverlay } from "react-native-screens";

/**
 * iOS presents modal screens over everything that the application draws, but not over this. Touches
 * beside the content, and screen readers, still reach the screen below.
 */
export const TopLayer = ({ children }: PropsWithChildren) => (
  <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>
    {children}
  </FullWindowOverlay>
);
