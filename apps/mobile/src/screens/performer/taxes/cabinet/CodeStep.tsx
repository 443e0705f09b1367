import { View } from "react-native";
import { lknpd_bind as texts } from "#/i18n/ru/mode/performer/lknpd_bind";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { BindingError } from "./BindingError";
import type { Binding } from "./useBinding";

/** The buttons stand below the field: at the lower edge the keyboard would hide them. */
export const CodeStep = ({ binding }: { binding: Binding }) => (
  <ScreenScroll
    head={
      <StateHead
        tone="none"
        icon="message-circle"
        title={texts.code_title}
        body={`${texts.code_sent} ${binding.sentTo}`}
      />
    }
  >
    <Input
      value={binding.code}
      onChangeText={binding.type}
      placeholder="000000"
      accessibilityLabel={texts.code_title}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      autoFocus
      testID="perf-lknpd-code"
    />
    <BindingError error={binding.error} />
    <View>
      <Button
        label={texts.verify_btn}
        accessibilityLabel={binding.isVerifying ? texts.verifying : texts.verify_btn}
        disabled={binding.code.length < 4}
        loading={binding.isVerifying}
        onPress={binding.onVerify}
        testID="perf-lknpd-verify"
      />
      <Button
        label={binding.isSending ? texts.sending : texts.resend_btn}
        variant="plain"
        disabled={binding.isSending}
        onPress={binding.onStart}
        testID="perf-lknpd-resend"
      />
    </View>
  </ScreenScroll>
);
