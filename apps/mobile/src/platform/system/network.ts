import NetInfo from "@react-native-community/netinfo";
import type { Network } from "./network.types";

// The library would otherwise ask an outside server whether there is internet; the application's
// own health probe answers that.
NetInfo.configure({ reachabilityShouldRun: () => false });

export const network: Network = {
  onChange: (listener) =>
    NetInfo.addEventListener(({ isConnected }) => {
      if (isConnected !== null) listener(isConnected);
    }),
};
