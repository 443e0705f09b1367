import { type ReactNode, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Card } from "../../../ui/kit/Card";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

type Section = { title: string; body: ReactNode; testID: string };
type Props = { sections: readonly Section[]; style?: StyleProp<ViewStyle> };

/** Sections that open and close on their own. */
export const Accordion = ({ sections, style }: Props) => (
  <View style={[styles.column, style]}>
    {sections.map((section) => (
      <AccordionSection key={section.testID} {...section} />
    ))}
  </View>
);

function AccordionSection({ title, body, testID }: Section) {
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <Card style={styles.card}>
      <Touchable
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        testID={testID}
        style={styles.header}
      >
        <Text variant="cardTitle" style={styles.title}>
          {title}
        </Text>
        <Icon name="chevron-right" color={colors.textTertiary} style={isOpen && styles.down} />
      </Touchable>
      {isOpen && <View style={styles.body}>{body}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.row },
  card: { padding: 0 },
  header: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.control,
    paddingVertical: space.row,
    paddingHorizontal: space.card,
  },
  title: { flex: 1 },
  down: { transform: [{ rotate: "90deg" }] },
  body: { paddingHorizontal: space.card, paddingBottom: space.card },
});
