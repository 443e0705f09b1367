/*
 * Draws a row with a person's avatar and name and whatever the caller nests below the name. The
 * same content goes into one of two containers: a plain view, or, when `onPress` is given, a
 * touchable row with a chevron at its end.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { counterparty } from "#/i18n/ru/counterparty";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { Avatar } from "#/ui/media/Avatar";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  name: string;
  avatarUrl: string | null;
  /** Below the name. */
  children: ReactNode;
  /** Opens the person's profile. */
  onPress?: () => void;
  /**
   * Goes to the touchable row only; without `onPress` no element carries it.
   */
  testID: string;
};

/** The other side of a task, pinned below a screen's header. */
export function PersonBanner({ name, avatarUrl, children, onPress, testID }: Props) {
  const { colors } = useTheme();
  // Both containers share this look, so the banner keeps its height, padding and colors whether or
  // not it can be pressed.
  const look = [styles.row, { backgroundColor: colors.card, borderBottomColor: colors.border }];
  const content = (
    <>
      <Avatar name={name} url={avatarUrl} size={36} />
      <View style={styles.text}>
        {name !== "" && (
          <Text variant="bodyStrong" numberOfLines={1}>
            {name}
          </Text>
        )}
        {children}
      </View>
    </>
  );
  // Without a handler there is no chevron and no hint, so the row doesn't promise a profile that
  // wouldn't open.
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Touchable
      accessibilityHint={counterparty.open_hint}
      onPress={onPress}
      testID={testID}
      style={look}
    >
      {content}
      <Icon name="chevron-right" color={colors.textTertiary} />
    </Touchable>
  );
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
  text: { flex: 1 },
});
