import { randomUUID } from "node:crypto";
import type { CustomerBusiness } from "../business/profile";
import type { RegisteredBusiness } from "../business/registry";
import { innOf } from "../taxes/inn";

/** An INN for each way in which a customer may act for a business. */
export const BUSINESS_INNS = {
  /** The customer is the entrepreneur. */
  own: innOf("6950000001"),
  /** The same, but the customer has to prove it by passport. */
  ownByPassport: innOf("6950000002"),
  /** The customer is the organisation's head. */
  managed: innOf("695000001"),
  /** The same, but without a passport the customer needs a power of attorney. */
  managedByPassport: innOf("695000002"),
  /** An organisation with another head. INNs that aren't listed here behave the same. */
  foreign: innOf("695000003"),
};

export const sampleBusinesses = (): RegisteredBusiness[] => [
  { inn: BUSINESS_INNS.own, legalName: "ИП", isAskers: true },
  { inn: BUSINESS_INNS.ownByPassport, legalName: "ИП", isAskers: true, needsPassport: true },
  { inn: BUSINESS_INNS.managed, legalName: 'ООО "Тверской двор"', isAskers: true },
  {
    inn: BUSINESS_INNS.managedByPassport,
    legalName: 'ООО "Волга-Снаб"',
    isAskers: true,
    needsPassport: true,
  },
  { inn: BUSINESS_INNS.foreign, legalName: 'АО "Верхневолжские склады"' },
];

const PARTIES = {
  org: {
    inn: BUSINESS_INNS.managed,
    legalName: 'ООО "Тверской двор"',
    kpp: "695001001",
    ogrn: `1${BUSINESS_INNS.managed}00`,
    authority: "director",
  },
  ip: {
    inn: BUSINESS_INNS.own,
    legalName: "ИП",
    kpp: null,
    ogrn: `3${BUSINESS_INNS.own}00`,
    authority: "own_inn",
  },
} as const;

/** A business that its representative connected some time ago. */
export function connectedBusiness(
  kind: "ip" | "org",
  representativeName: string,
): CustomerBusiness {
  const since = "2026-03-02T09:00:00.000Z";
  const { inn, kpp, ogrn, authority, legalName } = PARTIES[kind];
  const contactEmail = "buh@tverskoy-dvor.example";
  const isOrganisation = kind === "org";
  return {
    identity: null,
    passportShownAt: since,
    email: { resendAt: null, verifiedEmail: contactEmail, verifiedAt: since, pending: null },
    profile: {
      inn,
      legalName: isOrganisation ? legalName : `${legalName} ${representativeName}`,
      kpp,
      legalAddress: "170100, Тверь, ул. Советская, 14",
      contactEmail,
      acceptedOfferAt: since,
      business: {
        applicationId: randomUUID(),
        kind,
        ogrn,
        status: "approved",
        registrySource: "dadata",
        registryCheckedAt: since,
        suspension: null,
        managerName: isOrganisation ? representativeName : null,
        managerPosition: isOrganisation ? "Генеральный директор" : null,
        representativeName,
        authority,
        documentKey: null,
        rejectionReason: null,
        offerVersion: "1.0",
        formerEmployeesAcceptedAt: since,
      },
    },
  };
}
