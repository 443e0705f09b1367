import { StyleSheet, View } from "react-native";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";
import { Text } from "./Text";
import { type TagLook, type TagTone, tagLooks } from "./tagLooks";

type Props = {
  text: string;
  /** One of the usual ones, or colours of its own. */
  tone: TagTone | TagLook;
  icon?: IconName;
  lines?: number;
  testID?: string | undefined;
};

/** A word or two about a card, on a tinted ground. */
export function Tag({ text, tone, icon, lines, testID }: Props) {
  const { words } = useTheme();
  const { bg, fg } = typeof tone === "string" ? tagLooks[tone](words) : tone;
  return (
    <View testID={testID} style={[styles.tag, { backgroundColor: bg }]}>
      {icon && <Icon name={icon} size={13} color={fg} />}
      <Text variant="badge" numberOfLines={lines} style={[styles.text, { color: fg }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 4,
    maxWidth: "100%",
    paddingVertical: 4,
    paddingHorizontal: space.item,
    borderRadius: radius.badge,
  },
  text: { flexShrink: 1 },
});
