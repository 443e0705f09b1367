import { StyleSheet, View } from "react-native";
import { useBusinessConfig } from "#/api/business";
import { about } from "#/i18n/ru/about";
import { Accordion } from "#/ui/kit/Accordion";
import { Card } from "#/ui/kit/Card";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { SimpleMarkdown } from "#/ui/markdown/SimpleMarkdown";
import { space } from "#/ui/metrics";

const { screen_title, sections, business_addenda } = about;

/** Additions for organisations to the sections about money, receipts and taxes, by their index. */
const addenda: Partial<Record<number, string>> = {
  3: business_addenda.money,
  8: business_addenda.receipts,
  9: business_addenda.taxes,
};

export function AboutQuorvelScreen() {
  const forBusiness = useBusinessConfig().data?.enabled === true;
  const textOf = (body: string, at: number) =>
    forBusiness && addenda[at] ? `${body}\n\n${addenda[at]}` : body;
  return (
    <InnerScreen title={screen_title} backTestID="about-quorvel-back">
      <ScreenScroll testID="about-quorvel-scroll" contentContainerStyle={styles.column}>
        {sections.map(({ title, body }, at) => (
          <AccordionSection
            key={title}
            title={title}
            source={textOf(body, at)}
            testID={`about-section-${at}`}
          />
        ))}
      </ScreenScroll>
    </InnerScreen>
  );
}

type SectionProps = { title: string; source: string; testID: string };

const AccordionSection = ({ title, source, testID }: SectionProps) => (
  <Card style={styles.section}>
    <Accordion
      drawnWhileOpen
      header={<Text variant="cardTitle">{title}</Text>}
      toggleTestID={testID}
    >
      <View style={styles.text}>
        <SimpleMarkdown source={source} />
      </View>
    </Accordion>
  </Card>
);

const styles = StyleSheet.create({
  column: { gap: space.row },
  section: { paddingVertical: 4 },
  text: { paddingBottom: space.row },
});
