import type { GetMyLimitsResponse } from "@quorvel/contract/limits";
import { fill } from "#/i18n/fill";
import { limits as texts } from "#/i18n/ru/mode/performer/limits";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { PairRow } from "./PairRow";
import { formatHours } from "./share";

/** The hours for each customer: the law may treat steady work for one of them as employment. */
export function PairsBlock({ pairs }: { pairs: GetMyLimitsResponse["pairHours"] }) {
  const { monthlyLimitMinutes, restrictionAfterMonths, items, hiddenCount } = pairs;
  return (
    <Section
      title={texts.pairs_title}
      hint={fill(texts.pairs_hint, {
        hours: formatHours(monthlyLimitMinutes),
        months: restrictionAfterMonths + 1,
      })}
      {...(hiddenCount > 0 && { note: fill(texts.pairs_hidden, { count: hiddenCount }) })}
    >
      {items.length === 0 ? (
        <Rows>
          <Row icon="clock" title={texts.pairs_empty_title} hint={texts.pairs_empty_body} />
        </Rows>
      ) : (
        <Rows bare>
          {items.map((item, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: customers have no identifier here.
            <PairRow key={at} item={item} norm={pairs} />
          ))}
        </Rows>
      )}
    </Section>
  );
}
