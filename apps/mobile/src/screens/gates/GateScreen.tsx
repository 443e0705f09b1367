import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { IconName } from "#/ui/kit/Icon";
import { IconDisc } from "#/ui/kit/IconDisc";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type ColorTokens, useTheme } from "#/ui/theme";

type Tone = "calm" | "grave";

const discs: Record<Tone, (colors: ColorTokens) => { ground: string; color: string }> = {
  calm: (colors) => ({ ground: colors.brandLight, color: colors.brandText }),
  grave: (colors) => ({ ground: colors.dangerLight, color: colors.danger }),
};

type Props = {
  icon: IconName;
  tone?: Tone;
  title: string;
  text: string;
  /** What the user can do about it, in words. */
  hint?: string;
  /** What the user can press, at the lower edge. */
  children?: ReactNode;
  testID?: string;
};

/** Shown instead of the application to a user who can't enter it: why, and what they can do. */
export function GateScreen({ icon, tone = "calm", title, text, hint, children, testID }: Props) {
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    // Scrolls, because large type on a small phone would push the only button off the screen.
    <ScrollView
      testID={testID}
      style={{ backgroundColor: colors.surface }}
      contentContainerStyle={[
        styles.screen,
        { paddingTop: top + space.screen, paddingBottom: bottom + space.screen },
      ]}
    >
      <View role="alert" style={styles.words}>
        <IconDisc icon={icon} size={72} {...discs[tone](colors)} />
        <Text role="heading" variant="title" style={styles.text}>
          {title}
        </Text>
        <Text color="textSecondary" style={styles.text}>
          {text}
        </Text>
        {hint !== undefined && <Text style={styles.text}>{hint}</Text>}
      </View>
      {children !== undefined && <View style={styles.actions}>{children}</View>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flexGrow: 1, paddingHorizontal: space.screen, gap: 2 * space.screen },
  words: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: space.row,
    paddingHorizontal: space.screen,
  },
  text: { textAlign: "center" },
  actions: { gap: space.row },
});
