import type { TaskCustomerSummary } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { counterparty } from "../../../i18n/ru/counterparty";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { CachedImage } from "../../../ui/media/CachedImage";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { CustomerStats } from "./CustomerStats";

type Props = { customer: TaskCustomerSummary; onPress?: () => void };

/** Who the task is for, pinned under the header. */
export function CustomerBanner({ customer, onPress }: Props) {
  const { colors } = useTheme();
  const strip = [styles.strip, { backgroundColor: colors.card, borderBottomColor: colors.border }];
  const content = (
    <>
      <Avatar {...customer} />
      <View style={styles.text}>
        <Text variant="secondaryStrong" numberOfLines={1}>
          {[customer.firstName, customer.lastNameInitial].filter(Boolean).join(" ")}
        </Text>
        <CustomerStats customer={customer} variant="label" color="textSecondary" />
      </View>
    </>
  );
  if (!onPress) {
    return (
      <View
        accessibilityRole="summary"
        aria-label={`${accepted.customer_label}: ${customer.firstName}`}
        style={strip}
      >
        {content}
      </View>
    );
  }
  return (
    <Touchable
      aria-label={counterparty.open_hint}
      onPress={onPress}
      testID="customer-banner-open"
      style={strip}
    >
      {content}
      <Icon name="chevron-right" color={colors.textTertiary} />
    </Touchable>
  );
}

function Avatar({ avatarUrl, firstName }: TaskCustomerSummary) {
  const { colors } = useTheme();
  if (avatarUrl) return <CachedImage uri={avatarUrl} style={styles.avatar} />;
  return (
    <View style={[styles.avatar, styles.letter, { backgroundColor: colors.brandLight }]}>
      <Text variant="secondaryStrong" color="brandPrimary" maxFontSizeMultiplier={1.3}>
        {[...firstName][0]?.toUpperCase() ?? "?"}
      </Text>
    </View>
  );
}

const avatarSize = 32;

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.header,
    paddingVertical: space.item,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1 },
  avatar: { width: avatarSize, height: avatarSize, borderRadius: radius.full },
  letter: { alignItems: "center", justifyContent: "center" },
});
