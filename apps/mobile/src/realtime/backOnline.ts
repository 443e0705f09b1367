import { useConnectivity } from "../app/connectivity";

const isOnline = () => {
  const { netConnected, backendReachable } = useConnectivity.getState();
  return netConnected && backendReachable;
};

/** Calls whenever both the network and the backend are there again. Gives the stop function. */
export function onBackOnline(listener: () => void): () => void {
  let wasOnline = isOnline();
  return useConnectivity.subscribe(() => {
    const online = isOnline();
    const isBack = online && !wasOnline;
    wasOnline = online;
    if (isBack) listener();
  });
}
