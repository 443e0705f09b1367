import type { PayoutStatusResponse, PayoutStatusTone } from "@quorvel/contract/payouts";
import { StyleSheet } from "react-native";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { type ColorTokens, useTheme } from "#/ui/theme";

type Props = { status: PayoutStatusResponse | undefined; onPress: () => void };

/** The state of the payouts in one sentence, or only a link to it while it isn't known. */
export function StatusLink({ status, onPress }: Props) {
  const { words } = useTheme();
  const { bg, fg, border } = statusTint(status?.tone, words);
  return (
    <Touchable
      onPress={onPress}
      testID={status ? "wallet-status-banner" : "wallet-status-link"}
      style={[styles.row, { backgroundColor: bg, borderColor: border }]}
    >
      <Text variant="secondaryStrong" numberOfLines={2} style={[styles.text, { color: fg }]}>
        {status?.headline ?? wallet.status_link}
      </Text>
      <Icon name="chevron-right" color={fg} />
    </Touchable>
  );
}

type Tint = { bg: string; fg: string; border: string };

function statusTint(tone: PayoutStatusTone | undefined, colors: ColorTokens): Tint {
  switch (tone) {
    case "positive":
      return { bg: colors.brandLight, fg: colors.brandText, border: colors.brandPrimary };
    case "warning":
      return { bg: colors.payoutLight, fg: colors.payoutText, border: colors.payout };
    case "danger":
      return { bg: `${colors.danger}22`, fg: colors.danger, border: colors.danger };
    default:
      return { bg: colors.card, fg: colors.textPrimary, border: colors.border };
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.control,
    paddingVertical: space.item,
    paddingHorizontal: space.card,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.card,
  },
  text: { flex: 1 },
});
