import { ScrollView, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useBusinessConfig } from "../../../api/business";
import { ruStrings } from "../../../i18n/ruStrings";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { SimpleMarkdown } from "../../../ui/markdown/SimpleMarkdown";
import { space } from "../../../ui/metrics";
import { Accordion } from "./Accordion";

const { screen_title, sections, business_addenda } = ruStrings.about;

/** What the sections about money, receipts and taxes add for organisations, by their place. */
const addenda: Partial<Record<number, string>> = {
  3: business_addenda.money,
  8: business_addenda.receipts,
  9: business_addenda.taxes,
};

export function AboutQuorvelScreen() {
  const forBusiness = useBusinessConfig().data?.enabled === true;
  const { bottom } = useSafeAreaInsets();
  const textOf = (body: string, at: number) =>
    forBusiness && addenda[at] ? `${body}\n\n${addenda[at]}` : body;
  return (
    <InnerScreen title={screen_title} backTestID="about-quorvel-back">
      <ScrollView
        contentContainerStyle={[styles.content, { paddingBottom: bottom + space.screen }]}
        testID="about-quorvel-scroll"
      >
        <Accordion
          sections={sections.map(({ title, body }, at) => ({
            title,
            body: <SimpleMarkdown source={textOf(body, at)} />,
            testID: `about-section-${at}`,
          }))}
        />
      </ScrollView>
    </InnerScreen>
  );
}

const styles = StyleSheet.create({ content: { padding: space.screen } });
