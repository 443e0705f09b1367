import { WebView } from "react-native-webview";
import type { WebPageProps } from "./webPage.types";

export function WebPage({ address, mayLoad, onLoaded, onFailed, style, testID }: WebPageProps) {
  return (
    <WebView
      source={{ uri: address }}
      // The library hands addresses outside its list to the system, so it lists all of them.
      originWhitelist={["*"]}
      // iOS also asks about frames, and a frame that the page writes itself has no other address.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        mayLoad(url) || (isTopFrame === false && /^about:/i.test(url))
      }
      setSupportMultipleWindows={false}
      // Without it iOS loads a page's new window in place of the page.
      onOpenWindow={() => {}}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      domStorageEnabled
      onLoad={onLoaded}
      onError={onFailed}
      onRenderProcessGone={onFailed}
      onContentProcessDidTerminate={onFailed}
      // The library's own error page is in English.
      renderError={() => <></>}
      style={style}
      testID={testID}
    />
  );
}
