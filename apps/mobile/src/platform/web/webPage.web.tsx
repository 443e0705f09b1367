import { useEffect } from "react";
import { View } from "react-native";
import { coverHistory } from "../window/browserBack.web";
import type { WebPageProps } from "./webPage.types";

/** The sandbox's bank has addresses on a host that doesn't exist; its pages are the sandbox's own. */
const bank = "https://bank.quorvel.example/";

/** A browser asks nobody which pages a frame goes to: only the first address can be refused. */
export function WebPage({ address, mayLoad, onLoaded, onFailed, style, testID }: WebPageProps) {
  useEffect(() => coverHistory, []);
  if (!mayLoad(address)) return <View style={style} testID={testID} />;
  return (
    <View style={style} testID={testID}>
      <iframe
        title={new URL(address, location.href).host}
        src={address.startsWith(bank) ? `/bank/${address.slice(bank.length)}` : address}
        sandbox="allow-forms allow-same-origin allow-scripts"
        onLoad={onLoaded}
        onError={onFailed}
        style={{ flex: 1, border: 0, width: "100%", height: "100%" }}
      />
    </View>
  );
}
