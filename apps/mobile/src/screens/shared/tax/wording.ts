import { business_customer } from "#/i18n/ru/business_customer";
import { business_identity } from "#/i18n/ru/business_identity";
import { legal } from "#/i18n/ru/legal";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";

/** What the passport is for: a performer's tax status, or a person who connects a business. */
export type TaxUse = "selfEmployed" | "entrepreneur" | BusinessPerson;
export type BusinessPerson = "ip" | "director" | "representative";

type Wording = {
  /** The title of every page. */
  title: string;
  hero: string;
  hint: string;
  submit: string;
  waiting: string;
  consent: string;
  /** Why the passport is needed, shown below the consent. */
  purpose?: string;
  identityFirst: string;
  invalid: string;
};

const CHECK_PASSPORT = "Проверьте паспортные данные.";

const ofBusiness = {
  title: business_identity.title,
  waiting: business_customer.identity_wait,
  consent: business_identity.fns_consent_accept,
  purpose: business_identity.fns_purpose_hint,
  identityFirst: self_employed.verify_first_body,
  invalid: CHECK_PASSPORT,
};

export const wordings: Record<TaxUse, Wording> = {
  selfEmployed: {
    title: self_employed.title,
    hero: self_employed.hero_title,
    hint: self_employed.subtitle,
    submit: self_employed.resolve_submit,
    waiting: self_employed.resolve_wait,
    consent: legal.fns_consent_accept,
    identityFirst: self_employed.verify_first_body,
    invalid: self_employed.error_invalid_inn,
  },
  entrepreneur: {
    title: "Проверка ИП",
    hero: "Найдём ваш ИНН и проверим ИП",
    hint: "Укажите паспортные данные для поиска своего ИНН в ФНС. Затем проверим статус предпринимателя.",
    submit: "Найти ИНН и проверить ИП",
    waiting: "Ищем ИНН и проверяем статус ИП. Это может занять до минуты.",
    consent: legal.fns_consent_accept_ip,
    identityFirst: "Чтобы найти свой ИНН и проверить ИП, сначала подтвердите личность.",
    invalid: CHECK_PASSPORT,
  },
  ip: {
    ...ofBusiness,
    hero: business_customer.identity_title,
    hint: business_customer.identity_hint,
    submit: business_customer.identity_submit,
  },
  director: {
    ...ofBusiness,
    hero: business_customer.director_identity_title,
    hint: business_customer.director_identity_hint,
    submit: business_customer.director_identity_submit,
  },
  representative: {
    ...ofBusiness,
    hero: business_customer.representative_identity_title,
    hint: business_customer.representative_identity_hint,
    submit: business_customer.representative_identity_submit,
  },
};
