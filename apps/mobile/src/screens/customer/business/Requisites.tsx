import type { LegalEntityResponse } from "@quorvel/contract/business";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { formatLocalDate } from "#/i18n/schedule";
import { Section } from "#/ui/kit/Section";
import { FactRows } from "./FactRows";

type Props = {
  party: Pick<LegalEntityResponse, "legalName" | "inn" | "kpp" | "legalAddress"> &
    Pick<LegalEntityResponse["business"], "kind" | "ogrn" | "registryCheckedAt"> & {
      managerName?: string | null;
    };
};

/** A business's entry in the state register. */
export const Requisites = ({ party }: Props) => (
  <Section
    title={texts.requisites}
    note={`${texts.source} · ${formatLocalDate(new Date(party.registryCheckedAt))}`}
  >
    <FactRows
      facts={[
        [texts.name, party.legalName],
        [texts.inn, party.inn],
        [ogrnLabel(party.kind), party.ogrn],
        ["КПП", party.kpp],
        [texts.address, party.legalAddress],
        [texts.manager, party.managerName],
      ]}
    />
  </Section>
);

/** An entrepreneur's registration number has another name than an organisation's. */
export const ogrnLabel = (kind: "ip" | "org" | undefined) => (kind === "ip" ? "ОГРНИП" : "ОГРН");
