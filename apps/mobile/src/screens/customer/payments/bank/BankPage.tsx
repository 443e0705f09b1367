import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { common } from "../../../../i18n/ru/common";
import { payment_webview } from "../../../../i18n/ru/mode/customer/payment_webview";
import { WebPage } from "../../../../platform/web/webPage";
import { Button } from "../../../../ui/kit/Button";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { isAllowedPaymentUrl } from "./isAllowedPaymentUrl";

type Props = { address: string; onCancel: () => void };

/** The page itself, until its first load is over a spinner, and the way on when it can't be loaded. */
export function BankPage({ address, onCancel }: Props) {
  const { colors } = useTheme();
  const [attempt, setAttempt] = useState(1);
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading");
  const retry = () => {
    setAttempt(attempt + 1);
    setState("loading");
  };

  if (state === "failed") {
    return (
      <View style={styles.failure}>
        <Text color="danger" role="alert" style={styles.centred}>
          {payment_webview.load_failed}
        </Text>
        <Button label={common.retry} variant="secondary" onPress={retry} />
        <Button label={common.cancel} variant="ghost" onPress={onCancel} />
      </View>
    );
  }
  return (
    <>
      <WebPage
        key={attempt}
        address={address}
        mayLoad={isAllowedPaymentUrl}
        onLoaded={() => setState("shown")}
        onFailed={() => setState("failed")}
        style={styles.page}
        testID="payment-webview-instance"
      />
      {state === "loading" && (
        <View style={[styles.loading, { backgroundColor: colors.surface }]}>
          <LoadingIndicator size="large" />
          <Text color="textSecondary" style={styles.centred}>
            {payment_webview.loading}
          </Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: {
    ...StyleSheet.absoluteFill,
    justifyContent: "center",
    padding: 2 * space.screen,
  },
  failure: { flex: 1, justifyContent: "center", padding: 2 * space.screen, gap: space.block },
  centred: { textAlign: "center" },
});
