import { useEffect, useEffectEvent, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { cardsKey } from "#/api/keys";
import { queryClient } from "#/api/request/queryClient";
import { refresh } from "#/api/request/refresh";
import { common } from "#/i18n/ru/common";
import { payment_webview } from "#/i18n/ru/mode/customer/payment_webview";
import { useFocusScope } from "#/platform/window/focusScope";
import { useAuthStore } from "#/session/session";
import { useLeaveDialog } from "#/ui/dialog/useLeaveDialog";
import { Button } from "#/ui/kit/Button";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { useBackKey } from "#/ui/kit/useBackKey";
import { OutsidePage } from "#/ui/loaded/OutsidePage";
import { useTheme } from "#/ui/theme";
import { isAllowedPaymentUrl } from "./isAllowedPaymentUrl";
import { type PaymentState, usePaymentPoll } from "./usePaymentPoll";

export type PaymentOutcome = "success" | "fail" | "cancel";

type Props = {
  visible: boolean;
  paymentUrl: string;
  /** Asks the server how the payment went, as the bank's page doesn't tell. */
  pollFinalize: () => Promise<PaymentState>;
  pollMs?: number;
  maxPolls?: number;
  /** Called once. The caller then removes the page. */
  onClose: (outcome: PaymentOutcome) => void;
  testID?: string;
};

/**
 * The bank's page over the whole screen. Render it last at the screen's root. It isn't a system
 * modal, which would cover the application's dialogs.
 */
export const PaymentWebView = ({ visible, ...rest }: Props) =>
  visible ? <Payment key={rest.paymentUrl} {...rest} /> : null;

function Payment(props: Omit<Props, "visible">) {
  const { paymentUrl, pollFinalize, pollMs = 4_000, maxPolls = 60, onClose, testID } = props;
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const panel = useRef<View>(null);
  useFocusScope(panel);

  const settle = useOnce((outcome: PaymentOutcome) => {
    // The bank may have stored the card. Then the list of cards has it, and other legal notes apply,
    // which the user's record tells.
    refresh(queryClient, [cardsKey]);
    void useAuthStore.getState().refreshMe();
    onClose(outcome);
  });
  const mayOpen = isAllowedPaymentUrl(paymentUrl);
  const refuse = useEffectEvent(() => settle("fail"));
  useEffect(() => {
    if (!mayOpen) refuse();
  }, [mayOpen]);
  usePaymentPoll({ ask: pollFinalize, pollMs, maxPolls, onEnd: settle });
  const cancel = useCancelQuestion(() => settle("cancel"));

  return (
    <View
      ref={panel}
      role="dialog"
      aria-modal
      accessibilityViewIsModal
      testID={testID}
      style={[styles.whole, { paddingTop: top, backgroundColor: colors.surface }]}
    >
      <ScreenHeader
        title={payment_webview.title}
        onBack={cancel}
        backLabel={common.cancel}
        testID="payment-webview-cancel"
      />
      {mayOpen && (
        <OutsidePage
          address={paymentUrl}
          mayLoad={isAllowedPaymentUrl}
          loadingText={payment_webview.loading}
          failedText={payment_webview.load_failed}
          testID="payment-webview-instance"
        >
          <Button label={common.cancel} variant="ghost" onPress={() => settle("cancel")} />
        </OutsidePage>
      )}
    </View>
  );
}

/** Lets only the first call through, and none after the page is removed. */
function useOnce<Value>(call: (value: Value) => void): (value: Value) => void {
  const isOver = useRef(false);
  useEffect(() => {
    isOver.current = false;
    return () => {
      isOver.current = true;
    };
  }, []);
  return (value) => {
    if (isOver.current) return;
    isOver.current = true;
    call(value);
  };
}

/** Asks before leaving, as the money may already be on its way. */
function useCancelQuestion(onCancel: () => void): () => void {
  const askToLeave = useLeaveDialog();
  const ask = () => askToLeave(CANCEL, onCancel);
  useBackKey(ask);
  return ask;
}

const CANCEL = {
  title: payment_webview.cancel_confirm_title,
  message: payment_webview.cancel_confirm_body,
  stay: payment_webview.cancel_confirm_keep,
  leave: payment_webview.cancel_confirm_close,
};

const styles = StyleSheet.create({
  // Above the screen's sheets.
  whole: {
    ...StyleSheet.absoluteFill,
    zIndex: 20,
    outlineStyle: "solid",
    outlineWidth: 0,
  },
});
