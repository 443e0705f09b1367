import type { TaskPerformerSummary } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { counterparty } from "../../../i18n/ru/counterparty";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { CachedImage } from "../../../ui/media/CachedImage";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

type Props = { performer: TaskPerformerSummary; onPress?: () => void };

/** Who does the task, pinned below a screen's header. */
export function PerformerBanner({ performer, onPress }: Props) {
  const { colors } = useTheme();
  const look = [styles.row, { backgroundColor: colors.card, borderBottomColor: colors.border }];
  const { firstName, lastNameInitial, avatarUrl } = performer;
  const content = (
    <>
      {avatarUrl === null ? (
        <View style={[styles.avatar, { backgroundColor: colors.brandLight }]}>
          <Text variant="secondaryStrong" color="brandPrimary" maxFontSizeMultiplier={1.2}>
            {firstName.charAt(0).toUpperCase() || "?"}
          </Text>
        </View>
      ) : (
        <CachedImage uri={avatarUrl} style={styles.avatar} />
      )}
      <View style={styles.text}>
        <Text variant="bodyStrong" numberOfLines={1}>
          {`${firstName} ${lastNameInitial}`.trim()}
        </Text>
        <View style={styles.statistics}>
          <Icon name="star" size={12} color={colors.payout} />
          <Text variant="small" color="textSecondary" numberOfLines={1} style={styles.shrinking}>
            {statistics(performer)}
          </Text>
        </View>
      </View>
    </>
  );
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Touchable
      aria-label={counterparty.open_hint}
      onPress={onPress}
      testID="performer-banner-open"
      style={look}
    >
      {content}
      <Icon name="chevron-right" color={colors.textTertiary} />
    </Touchable>
  );
}

function statistics({ ratingAvg, ratingCount, completionRate }: TaskPerformerSummary): string {
  const rating =
    ratingAvg === null || !ratingCount ? "Без оценок" : `${ratingAvg.toFixed(1)} (${ratingCount})`;
  const rate = completionRate === null ? "" : ` · Доводит до конца ${Math.round(completionRate)}%`;
  return rating + rate;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.header,
    paddingHorizontal: space.screen,
    paddingVertical: space.item,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  avatar: {
    width: 32,
    height: 32,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  text: { flex: 1 },
  statistics: { flexDirection: "row", alignItems: "center", gap: 4 },
  shrinking: { flexShrink: 1 },
});
