import { StyleSheet, View } from "react-native";
import { prohibited_cargo } from "#/i18n/ru/prohibited_cargo";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { LegalSheet, Paragraph } from "./LegalSheet";
import { AboutLink, SheetFooter, SheetLink } from "./LegalSheetLinks";

type Props = {
  visible: boolean;
  onClose: () => void;
  onOpenAbout: () => void;
  onOpenRules: () => void;
};

type Item = { title: string; body: string; note?: string };
const items: readonly Item[] = prohibited_cargo.items;

export const ProhibitedCargoSheet = ({ visible, onClose, onOpenAbout, onOpenRules }: Props) => (
  <LegalSheet
    visible={visible}
    onClose={onClose}
    title={prohibited_cargo.title}
    footer={
      <SheetFooter>
        <AboutLink onPress={onOpenAbout} testID="prohibited-cargo-about" />
        <SheetLink label="Правила" onPress={onOpenRules} testID="prohibited-cargo-rules" />
      </SheetFooter>
    }
  >
    <Paragraph>{prohibited_cargo.intro}</Paragraph>
    {items.map(({ title, body, note }, at) => (
      <View key={title} style={styles.item}>
        <Paragraph color="textSecondary">
          <Text variant="secondaryStrong">{`${at + 1}. ${title}`}</Text>
          {body}
        </Paragraph>
        {note !== undefined && <Paragraph color="textSecondary">{note}</Paragraph>}
      </View>
    ))}
    <Paragraph>{prohibited_cargo.timber_note}</Paragraph>
    <Paragraph>{prohibited_cargo.support_note}</Paragraph>
  </LegalSheet>
);

const styles = StyleSheet.create({ item: { gap: space.line } });
