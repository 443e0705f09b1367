import type { BusinessPartyLookupResponse } from "@quorvel/contract";
import { now, type Person } from "../people/person";
import type { World } from "../world";

/** The entry of an entrepreneur or an organisation in the state registers. */
export type RegisteredBusiness = {
  inn: string;
  legalName: string;
  /** Whether the person who asks is the entrepreneur or the organisation's head. */
  isAskers?: boolean;
  /** Whether that becomes known only by the person's passport. */
  needsPassport?: boolean;
  managerName?: string;
  /** The result of another check with the register. "confirmed" if absent: nothing has changed. */
  outcome?: string;
};

const HEAD = "Громов Пётр Ильич";
const isEntrepreneur = (inn: string) => inn.length === 12;

export const fullNameOf = ({ me }: Person) => `${me.lastName} ${me.firstName}`.trim();

/** Finds a business. For an unknown INN with valid check digits, it makes one up. */
function found({ businesses }: World, person: Person, inn: string): RegisteredBusiness {
  const known = businesses.find((each) => each.inn === inn);
  if (known) return known;
  return isEntrepreneur(inn)
    ? {
        inn,
        legalName: "ИП",
        isAskers: person.taxRecord.inn === inn,
        needsPassport: !person.work.ip.innOwnershipVerified,
      }
    : { inn, legalName: `ООО "Предприятие ${inn.slice(4, 9)}"` };
}

export const outcomeOf = (world: World, person: Person, inn: string) =>
  found(world, person, inn).outcome ?? "confirmed";

export function lookUp(world: World, person: Person, inn: string): BusinessPartyLookupResponse {
  const business = found(world, person, inn);
  const { legalName, isAskers = false, needsPassport = false } = business;
  const isProven = isAskers && (!needsPassport || person.business.passportShownAt !== null);
  const head = isAskers ? fullNameOf(person) : (business.managerName ?? HEAD);
  const common = {
    inn,
    legalAddress: "170100, Тверь, ул. Советская, 14",
    registrySource: "dadata" as const,
    registryCheckedAt: now(),
  };
  if (isEntrepreneur(inn)) {
    return {
      ...common,
      kind: "ip",
      legalName: `${legalName} ${head}`,
      kpp: null,
      ogrn: `3${inn.slice(0, 12)}00`,
      managerName: null,
      proprietorName: head,
      authority: isProven ? "own_inn" : "identity_required",
    };
  }
  return {
    ...common,
    kind: "org",
    legalName,
    kpp: `${inn.slice(0, 4)}01001`,
    ogrn: `1${inn}00`,
    managerName: head,
    managerPosition: "Генеральный директор",
    authority: isProven ? "director" : "power_of_attorney",
  };
}
