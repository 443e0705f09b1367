import { become_self_employed as texts } from "#/i18n/ru/mode/performer/become_self_employed";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { OutsidePage } from "#/ui/loaded/OutsidePage";

/** The tax service's cabinet of the self-employed. */
export const REGISTRATION = "https://lknpd.nalog.ru/auth/register/agreement";

const isSecure = (address: string) => /^https:\/\//i.test(address);

/** What comes of the registration there only a new check tells. */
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
