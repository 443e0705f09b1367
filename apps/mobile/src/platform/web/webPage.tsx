import { WebView } from "react-native-webview";
import type { WebPageProps } from "./webPage.types";

export function WebPage({ address, mayLoad, onLoaded, onFailed, style, testID }: WebPageProps) {
  return (
    <WebView
      source={{ uri: address }}
      // The library hands addresses outside this list to other applications, so it lists them all.
      originWhitelist={["*"]}
      // iOS also asks about frames. A frame that the page fills itself has an "about:" address.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        mayLoad(url) || (isTopFrame === false && /^about:/i.test(url))
      }
      setSupportMultipleWindows={false}
      // Without this, iOS loads a new window of the page in place of the page.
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
