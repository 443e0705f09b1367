import type { BusinessIdentityStatus } from "@quorvel/contract/business-identity";
import type { ComponentProps } from "react";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import type { StateHead } from "#/ui/kit/StateHead";
import type { Fact } from "../FactRows";
import { ogrnLabel } from "../Requisites";

export type Application = NonNullable<BusinessIdentityStatus["application"]>;

export const heads: Record<Application["status"], ComponentProps<typeof StateHead>> = {
  draft: { tone: "none", icon: "shield-check", title: texts.hero, body: texts.intro },
  pending: { tone: "wait", icon: "clock", title: texts.pending_title, body: texts.pending_hint },
  approved: {
    tone: "done",
    icon: "check-circle",
    title: texts.approved_title,
    body: texts.approved_hint,
  },
  rejected: {
    tone: "stop",
    icon: "alert-triangle",
    title: texts.rejected_title,
    body: texts.rejected_hint,
  },
  withdrawn: {
    tone: "over",
    icon: "shield-check",
    title: texts.withdrawn_title,
    body: texts.withdrawn_hint,
  },
};

/** What the moderator sees of the business and the customer. */
export function factsOf(application: Application): Fact[] {
  const { businessDetails: business, accountPhone } = application;
  const { managerPosition, managerName } = business ?? {};
  return [
    [texts.company_name, application.businessName],
    ["ИНН", application.businessInn],
    ["КПП", business?.kpp],
    [ogrnLabel(business?.kind), business?.ogrn],
    [texts.legal_address, business?.legalAddress],
    [
      texts.manager,
      business?.kind === "org" ? [managerPosition, managerName].filter(Boolean).join(" ") : null,
    ],
    [texts.account_owner, application.fullName],
    [texts.personal_inn, application.personalInn],
    [texts.account_phone, accountPhone && grouped(accountPhone)],
  ];
}

const grouped = (phone: string) =>
  phone.replace(/^\+7(\d{3})(\d{3})(\d{2})(\d{2})$/, "+7 $1 $2-$3-$4");
