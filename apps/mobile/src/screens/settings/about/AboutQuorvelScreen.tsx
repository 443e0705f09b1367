import { useBusinessConfig } from "../../../api/business";
import { about } from "../../../i18n/ru/about";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { ScreenScroll } from "../../../ui/kit/ScreenScroll";
import { SimpleMarkdown } from "../../../ui/markdown/SimpleMarkdown";
import { Accordion } from "./Accordion";

const { screen_title, sections, business_addenda } = about;

/** What the sections about money, receipts and taxes add for organisations, by their place. */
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
      <ScreenScroll testID="about-quorvel-scroll">
        <Accordion
          sections={sections.map(({ title, body }, at) => ({
            title,
            body: <SimpleMarkdown source={textOf(body, at)} />,
            testID: `about-section-${at}`,
          }))}
        />
      </ScreenScroll>
    </InnerScreen>
  );
}
