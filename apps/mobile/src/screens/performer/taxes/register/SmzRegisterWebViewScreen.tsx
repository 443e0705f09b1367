import { become_self_employed as texts } from "#/i18n/ru/mode/performer/become_self_employed";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { OutsidePage } from "#/ui/loaded/OutsidePage";

/** Where the tax service registers self-employed people. */
export const REGISTRATION = "https://lknpd.nalog.ru/auth/register/agreement";

const isSecure = (address: string) => /^https:\/\//i.test(address);

/** The page doesn't tell the application whether the performer registered: a new check does. */
export const SmzRegisterWebViewScreen = () => (
  <InnerScreen title={texts.webview_title}>
    <OutsidePage
      address={REGISTRATION}
      mayLoad={isSecure}
      loadingText={texts.webview_loading}
      failedText={texts.webview_load_failed}
      retryTestID="smz-webview-retry"
      testID="smz-webview-instance"
    />
  </InnerScreen>
);
