import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import { support } from "#/i18n/ru/support";
import type { CommonParams, WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { radius, size, space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useTheme } from "#/ui/theme";
import { failureText, sendsToSupport } from "./failure";
import type { TaxCheck } from "./useTaxCheck";

type Props = {
  check: TaxCheck;
  /** Everything that has to be typed is there. */
  isFilled: boolean;
  /** The text for when the server finds the typed data wrong. */
  invalid: string;
  /** The button that starts the check. */
  children: ReactNode;
};

/** Shows a failed check above the button, where it is always in sight. */
export function CheckBar({ check, isFilled, invalid, children }: Props) {
  const { failure, consent } = check;
  const { navigate } = useStack<CommonParams & WorkingParams>();
  return (
    <>
      {failure && (
        <InlineNotice
          tone="error"
          title={failureText(failure, invalid)}
          {...(sendsToSupport(failure) && {
            actionLabel: support.entry.help,
            onAction: () => navigate("SupportList"),
          })}
        />
      )}
      {failure === "identity_not_verified" && (
        <Button
          label={texts.go_verify}
          variant="secondary"
          onPress={() => navigate("IdentIntro")}
          testID="perf-self-employed-go-verify"
        />
      )}
      {/* On a small phone the consent's box may be out of sight. */}
      {isFilled && !consent.isSatisfied && (
        <Text variant="label" color="textSecondary" style={styles.missing}>
          {identity.intro.consent_required}
        </Text>
      )}
      {children}
    </>
  );
}

/** Takes the place of the button during a check. The tax service takes up to a minute. */
export function Waiting({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.waiting, { backgroundColor: colors.brandLight }]}>
      <ActivityIndicator size="small" color={colors.brandText} />
      <Text variant="secondary" aria-live="polite" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { textAlign: "center" },
  waiting: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.button,
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderRadius: radius.control,
  },
  text: { flex: 1 },
});
