/*
 * Stacks an icon disc, a title, a body and a column of buttons, starting near the top of the space
 * it gets. The tone only selects the disc's two colours through `discs`; the texts look the same
 * in each tone. The component keeps no state: presses go straight to the caller's handlers.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Button, type ButtonVariant } from "../kit/Button";
import type { IconName } from "../kit/Icon";
import { IconDisc } from "../kit/IconDisc";
import { Text } from "../kit/Text";
import { space } from "../metrics";
import { type ColorTokens, useTheme } from "../theme";

type NoticeStateTone = "neutral" | "alert" | "danger";

const discs: Record<NoticeStateTone, (colors: ColorTokens) => { ground: string; icon: string }> = {
  neutral: (colors) => ({ ground: colors.brandLight, icon: colors.brandText }),
  alert: (colors) => ({ ground: colors.payoutLight, icon: colors.payoutText }),
  // The suffix is an alpha byte: #E24B4A becomes #E24B4A22, which is 34 of 255 or about 13%
  // opaque. This works only while the `danger` token is a six-digit hex colour.
  danger: (colors) => ({ ground: `${colors.danger}22`, icon: colors.danger }),
};

type Props = {
  icon: IconName;
  /**
   * Title and body are left out only when undefined; an empty string still draws an empty line.
   */
  title?: string;
  body?: string;
  tone?: NoticeStateTone;
  /**
   * Drawn only together with `onCta`. OfflineFeatureNotice passes its label even without a
   * handler, and then no button appears.
   */
  ctaLabel?: string;
  onCta?: () => void;
  ctaVariant?: ButtonVariant;
  ctaTestID?: string;
  testID?: string;
  /** More buttons. */
  children?: ReactNode;
};

/** Stands in the place of a screen's content: an empty list, a lost task, no network. */
export function NoticeState({
  icon,
  title,
  body,
  tone = "neutral",
  ctaLabel,
  onCta,
  ctaVariant = "secondary",
  ctaTestID,
  testID,
  children,
}: Props) {
  const { colors } = useTheme();
  const disc = discs[tone](colors);
  return (
    <View testID={testID} style={styles.column}>
      <IconDisc icon={icon} size={64} ground={disc.ground} color={disc.icon} />
      {title !== undefined && (
        <Text role="heading" variant="heading" style={styles.text}>
          {title}
        </Text>
      )}
      {body !== undefined && (
        <Text variant="secondary" color="textSecondary" style={styles.text}>
          {body}
        </Text>
      )}
      <View style={styles.actions}>
        {ctaLabel && onCta ? (
          <Button label={ctaLabel} onPress={onCta} variant={ctaVariant} testID={ctaTestID} />
        ) : null}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    alignItems: "center",
    gap: space.row,
    paddingTop: 72,
    paddingHorizontal: space.screen,
  },
  text: { textAlign: "center", paddingHorizontal: space.screen },
  actions: { alignSelf: "stretch", gap: space.row, marginTop: space.item },
});
