import { Children, type ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { radius, size, space } from "../metrics";
import { CountBadge } from "../notices/CountBadge";
import { type ColorToken, useTheme } from "../theme";
import { Card } from "./Card";
import { Icon, type IconName } from "./Icon";
import { RadioMark } from "./RadioMark";
import { radioProps } from "./radioProps";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type RowsProps = {
  /** The rows have neither icon nor lead. */
  bare?: boolean;
  /** The width of the rows' `lead`, where it isn't an icon. */
  leadWidth?: number;
  children: ReactNode;
};

/** Rows that belong together, in one card with lines between them. */
export function Rows({ bare = false, leadWidth = size.icon, children }: RowsProps) {
  const { colors } = useTheme();
  const rows = Children.toArray(children);
  if (rows.length === 0) return null;
  return (
    <Card style={styles.card}>
      {rows.map((row, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows bring their own keys.
        <View key={at}>
          {at > 0 && (
            <View
              style={[
                styles.line,
                // The line starts below the words, not below the icon.
                { marginLeft: space.card + (bare ? 0 : leadWidth + space.row) },
                { backgroundColor: colors.border },
              ]}
            />
          )}
          {row}
        </View>
      ))}
    </Card>
  );
}

type Props = {
  icon?: IconName;
  /** In the place of the icon, such as a `StateMark`. */
  lead?: ReactNode;
  /** Small, above the title. */
  label?: string;
  title: string;
  /** Small, below the title. */
  hint?: string;
  /** Puts a dot after the title: there is news. */
  isNew?: boolean;
  /** Says where a press leads, in a line below the others. The arrow then stands in this line. */
  way?: string;
  /** At the end of the title's line, or below a title that needs the whole line. */
  value?: string;
  valueColor?: ColorToken;
  /**
   * The value can be copied, or the title if there is no value. Only for rows without `onPress`.
   */
  isSelectable?: boolean;
  /** The number in a badge: how many things wait behind the row. */
  count?: number;
  /** Replaces the count. */
  mark?: ReactNode;
  /** What the mark tells, for screen readers. */
  markLabel?: string | undefined;
  /** Makes the row one of several choices, and says whether it is the chosen one. */
  chosen?: boolean;
  /** Without it the row only shows something. */
  onPress?: () => void;
  /** Red text, for something serious or something that the user has to do. */
  isDanger?: boolean;
  /** A press acts at once and opens no other screen, so the row has no arrow. */
  isAction?: boolean;
  disabled?: boolean;
  loading?: boolean;
  /** What a press does, for screen readers. */
  accessibilityHint?: string;
  testID?: string;
};

export function Row(props: Props) {
  const { label, title, hint, way, value, chosen, onPress, testID } = props;
  const { disabled = false, loading = false } = props;
  // The chosen one of several rows is disabled, but mustn't look pale.
  const isPale = disabled && chosen === undefined;
  const isTall = hint !== undefined || way !== undefined;
  const look = [styles.row, isTall && styles.tall, isPale && styles.off];
  if (!onPress) {
    return (
      <View testID={testID} style={look}>
        <Content {...props} />
      </View>
    );
  }
  const name = [label, title, value, hint, way, props.markLabel].filter(Boolean).join(", ");
  return (
    <Touchable
      {...(chosen !== undefined && radioProps(chosen))}
      onPress={onPress}
      disabled={disabled || loading}
      aria-label={props.loading === undefined ? undefined : name}
      aria-busy={props.loading}
      accessibilityHint={props.accessibilityHint}
      testID={testID}
      style={look}
    >
      <Content {...props} />
    </Touchable>
  );
}

function Content(props: Props) {
  const { icon, lead, label, title, hint, way, value, valueColor = "textSecondary" } = props;
  const { chosen, isDanger = false, isNew = false, isSelectable } = props;
  const { colors } = useTheme();
  const color = isDanger ? "danger" : "textPrimary";
  return (
    <>
      {lead ??
        (icon && <Icon name={icon} color={isDanger ? colors.danger : colors.textSecondary} />)}
      <View style={styles.words}>
        {label ? (
          <Text variant="small" color="textSecondary">
            {label}
          </Text>
        ) : null}
        <View style={styles.main}>
          <Text
            color={color}
            selectable={value ? undefined : isSelectable}
            style={[styles.title, isNew && styles.new]}
          >
            {title}
          </Text>
          {isNew && (
            <View testID="news-dot" style={[styles.dot, { backgroundColor: colors.danger }]} />
          )}
          {value ? (
            <Text
              variant="secondaryStrong"
              color={valueColor}
              selectable={isSelectable}
              style={styles.value}
            >
              {value}
            </Text>
          ) : null}
        </View>
        {hint ? (
          <Text variant="label" color="textSecondary">
            {hint}
          </Text>
        ) : null}
        {way ? (
          <View style={styles.way}>
            <Text variant="label" color="brandPrimary" style={styles.wayWords}>
              {way}
            </Text>
            <Icon name="chevron-right" size={14} color={colors.brandText} />
          </View>
        ) : null}
      </View>
      {props.mark ?? <CountBadge count={props.count} style={styles.count} />}
      {props.loading && <ActivityIndicator size="small" color={colors[color]} />}
      {chosen !== undefined && !props.loading && <RadioMark chosen={chosen} />}
      {props.onPress && !props.isAction && !way && chosen === undefined && (
        <Icon name="chevron-right" size={18} color={colors.textTertiary} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: "hidden" },
  line: { height: StyleSheet.hairlineWidth },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.button,
    paddingHorizontal: space.card,
    paddingVertical: space.item,
  },
  // The icon, the mark and the arrow stand beside the title, however many lines follow it.
  tall: { alignItems: "flex-start", paddingVertical: space.row },
  off: { opacity: 0.5 },
  words: { flex: 1, gap: 1 },
  main: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: space.row },
  title: { flexGrow: 1, flexShrink: 1 },
  new: { flexGrow: 0 },
  // The automatic margin keeps the value at the end of the line.
  dot: {
    alignSelf: "center",
    width: 8,
    height: 8,
    marginLeft: space.line - space.row,
    marginRight: "auto",
    borderRadius: radius.full,
  },
  value: { flexShrink: 1 },
  way: { flexDirection: "row", alignItems: "center", gap: 2 },
  wayWords: { flexShrink: 1, fontWeight: "600" },
  count: { position: "relative" },
});
