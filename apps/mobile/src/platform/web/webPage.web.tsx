import { useEffect } from "react";
import { View } from "react-native";
import { coverHistory } from "../window/browserBack.web";
import { reachable } from "./playedHosts.web";
import type { WebPageProps } from "./webPage.types";

/** A frame may go to any page later: only its first address can be refused. */
export function WebPage({ address, mayLoad, onLoaded, onFailed, style, testID }: WebPageProps) {
  useEffect(() => coverHistory, []);
  if (!mayLoad(address)) return <View style={style} testID={testID} />;
  return (
    <View style={style} testID={testID}>
      <iframe
        title={new URL(address, location.href).host}
        src={reachable(address)}
        sandbox="allow-forms allow-same-origin allow-scripts"
        onLoad={onLoaded}
        onError={onFailed}
        style={{ flex: 1, border: 0, width: "100%", height: "100%" }}
      />
    </View>
  );
}
