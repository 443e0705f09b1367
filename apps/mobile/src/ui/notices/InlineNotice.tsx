/*
 * Shows an icon beside a title, an optional body, the children and an optional action button. The
 * tone goes through `looks` to choose the icon, the ground and the accent, and the accent colours
 * the icon, the spinner and the button's label. The tone also decides whether the notice is
 * announced to screen readers: an info notice is only shown.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useAnnouncement } from "#/platform/window/announcement";
import { Icon, type IconName } from "../kit/Icon";
import { Text } from "../kit/Text";
import { Touchable } from "../kit/Touchable";
import { radius, size, space } from "../metrics";
import { type ColorTokens, useTheme } from "../theme";

type NoticeTone = "warning" | "info" | "error";

type Look = { icon: IconName; accent: string; ground: string };

/**
 * Functions rather than fixed colours, because the scheme is known only while rendering. A new
 * tone has to get an entry here, or the Record type fails to compile.
 */
const looks: Record<NoticeTone, (colors: ColorTokens) => Look> = {
  warning: ({ payoutText, payoutLight }) => ({
    icon: "alert-triangle",
    accent: payoutText,
    ground: payoutLight,
  }),
  error: ({ danger, dangerLight }) => ({
    icon: "alert-triangle",
    accent: danger,
    ground: dangerLight,
  }),
  info: ({ info, infoLight }) => ({ icon: "info", accent: info, ground: infoLight }),
};

type Props = {
  title: string;
  body?: string | undefined;
  /** Replaces the tone's icon. */
  icon?: IconName;
  /**
   * Needs `onAction` as well, or no button is drawn. While `loading`, the button stays in place,
   * dimmed and disabled, so a second press can't start the action again.
   */
  actionLabel?: string;
  onAction?: () => void;
  /** The action is under way. */
  loading?: boolean;
  tone?: NoticeTone;
  /** The action's button gets it with "-retry". */
  testID?: string;
  /** More about it, such as how much time is left. */
  children?: ReactNode;
};

/** A tinted box inside a screen: what went wrong, and a way to repeat it. */
export function InlineNotice(props: Props) {
  const { title, body, actionLabel, onAction, loading = false, tone = "warning", testID } = props;
  // The accent colours words, so it needs the stronger shades: in the light scheme `danger` is
  // #BE3534 here, but #E24B4A in `colors`.
  const { words } = useTheme();
  const { icon, accent, ground } = looks[tone](words);
  // For info this is `false`, and spreading `false` adds no props to the View.
  const announced = tone !== "info" && ({ role: "alert", "aria-live": "polite" } as const);
  // The title "A" and the body "B" become "A. B"; a missing or empty body is filtered out and
  // leaves no separator behind. The hook runs for info too, with undefined, since hooks can't be
  // called conditionally.
  useAnnouncement(announced ? [title, body].filter(Boolean).join(". ") : undefined);
  return (
    <View testID={testID} style={[styles.box, { backgroundColor: ground }]}>
      <Icon name={props.icon ?? icon} color={accent} />
      <View style={styles.content}>
        <View {...announced} style={styles.text}>
          <Text variant="secondaryStrong" style={styles.title}>
            {title}
          </Text>
          {body ? <Text variant="secondary">{body}</Text> : null}
        </View>
        {props.children}
        {actionLabel && onAction ? (
          <Touchable
            aria-label={actionLabel}
            aria-busy={loading}
            disabled={loading}
            onPress={onAction}
            testID={testID && `${testID}-retry`}
            style={[styles.action, loading && styles.busy]}
          >
            {loading && <ActivityIndicator size="small" color={accent} />}
            <Text variant="secondaryStrong" style={[styles.title, { color: accent }]}>
              {actionLabel}
            </Text>
          </Touchable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: "row", gap: space.row, padding: space.card, borderRadius: radius.card },
  content: { flex: 1, gap: 4 },
  text: { gap: 4 },
  title: { fontWeight: "600", flexShrink: 1 },
  action: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: space.item,
    minHeight: size.touch,
    paddingVertical: space.row,
    // The button reaches into the box's bottom padding.
    marginBottom: -space.row,
  },
  busy: { opacity: 0.6 },
});
