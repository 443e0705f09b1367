import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from "react-native";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  icon: IconName;
  title: string;
  amount?: string | undefined;
  /** The money was returned. */
  isRefund?: boolean;
  /** Lines of small print. */
  lines: readonly string[];
  /** What a tap on the row does. */
  action?: { label: string; onPress: () => void; busy?: boolean; testID: string } | undefined;
  /** Papers that belong to this one. */
  children?: ReactNode;
};

/** A paper in a list: its title, amount and date, and an action that opens it. */
export function PaperRow({ action, children, ...facts }: Props) {
  const close = Boolean(children) && styles.close;
  if (!action) {
    return (
      <View>
        <View style={[styles.row, close]}>
          <Facts {...facts} />
        </View>
        {children}
      </View>
    );
  }
  const { label, onPress, busy = false, testID } = action;
  const { title, amount, lines } = facts;
  return (
    <View>
      <Touchable
        aria-label={[title, amount, ...lines, label].filter(Boolean).join(", ")}
        aria-busy={busy}
        disabled={busy}
        onPress={onPress}
        testID={testID}
        style={[styles.row, close]}
      >
        <Facts {...facts} action={label} busy={busy} />
      </Touchable>
      {children}
    </View>
  );
}

type FactsProps = Omit<Props, "action" | "children"> & { action?: string; busy?: boolean };

function Facts({ icon, title, amount, isRefund, lines, action, busy }: FactsProps) {
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  return (
    <>
      <Icon name={icon} color={colors.textSecondary} style={styles.icon} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text variant="cardTitle" style={[styles.title, { flexBasis: titleWidth * fontScale }]}>
            {title}
          </Text>
          {amount ? (
            <Text variant="cardTitle" color={isRefund ? "textSecondary" : "textPrimary"}>
              {amount}
            </Text>
          ) : null}
        </View>
        {lines.slice(0, -1).map((line) => (
          <Text key={line} variant="label" color="textSecondary">
            {line}
          </Text>
        ))}
        <View style={styles.line}>
          <Text variant="label" color="textSecondary" style={styles.last}>
            {lines.at(-1)}
          </Text>
          {busy && <ActivityIndicator size="small" color={colors.brandText} />}
          {action !== undefined && (
            <Text variant="label" color="brandPrimary" style={styles.action}>
              {action}
            </Text>
          )}
        </View>
      </View>
    </>
  );
}

type AttachedProps = {
  icon: IconName;
  title: string;
  /** Below the title. */
  state?: { text: string; isDanger: boolean };
  disabled?: boolean;
  onPress: () => void;
  testID: string;
};

/** A second paper that belongs to the one above. */
export function AttachedPaper({ icon, title, state, disabled, onPress, testID }: AttachedProps) {
  const { colors } = useTheme();
  return (
    <Touchable
      onPress={onPress}
      disabled={disabled}
      aria-label={state ? `${title}. ${state.text}` : title}
      testID={testID}
      style={styles.attached}
    >
      <Icon name={icon} size={18} color={colors.brandText} />
      <View style={styles.words}>
        <Text variant="secondary">{title}</Text>
        {state && (
          <Text variant="label" color={state.isDanger ? "danger" : "textSecondary"}>
            {state.text}
          </Text>
        )}
      </View>
      <Icon name="chevron-right" size={18} color={colors.textTertiary} />
    </Touchable>
  );
}

/** If less is left beside the amount, as in large type, the amount goes below the title. */
const titleWidth = 140;

const inset = space.card + size.icon + space.row;

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.row, padding: space.card, paddingVertical: space.row },
  close: { paddingBottom: 0 },
  icon: { marginTop: 1 },
  words: { flex: 1, gap: 2 },
  line: { flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  title: { flexGrow: 1, flexShrink: 1 },
  last: { flexGrow: 1 },
  action: { fontWeight: "600" },
  attached: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch,
    marginLeft: inset,
    marginRight: space.card,
    marginBottom: 4,
  },
});
