import type {
  PassportData,
  PerformerIpStatusResponse,
  PerformerWorkMode,
  PerformerWorkModeState,
  SelfEmployedInnStatusResponse,
  SelfEmployedResolveInnRequest,
  SelfEmployedResolveInnResponse,
} from "@quorvel/contract";
import { forbidden, Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { changeMe, now, type Person } from "../people/person";
import type { World } from "../world";

export function requireIdentity({ me }: Person) {
  if (me.identityVerifiedAt !== null) return;
  throw new Refusal(403, "IDENTITY_NOT_VERIFIED", "Сначала подтвердите личность");
}

const sameName = (a: string, b: string) => a.trim().toLowerCase() === b.trim().toLowerCase();

/** Refuses a passport with another name than the account's. */
export function requireOwnPassport({ me, taxRecord }: Person, passport: PassportData) {
  const isOwn =
    taxRecord.nameMatches &&
    sameName(passport.lastName, me.lastName) &&
    sameName(passport.firstName, me.firstName);
  if (isOwn) return;
  throw new Refusal(422, "PASSPORT_NAME_MISMATCH", "ФИО в паспорте не совпадает с профилем");
}

const isOnNpd = ({ me }: Person) => me.npdStatus === "registered";

function provenMode(person: Person): PerformerWorkMode | null {
  const { ipStatus, nameMatched, innOwnershipVerified } = person.work.ip;
  if (ipStatus === "active" && nameMatched && innOwnershipVerified) {
    return isOnNpd(person) ? "ip_npd" : "ip";
  }
  return isOnNpd(person) ? "self_employed" : null;
}

/** Updates how the person works, after an answer of the tax service. */
function concludeMode(world: World, person: Person) {
  const { mode, ip } = person.work;
  const before = mode.verifiedMode;
  const verifiedMode = provenMode(person);
  const leftNpd = verifiedMode === "ip" && (before === "ip_npd" || before === "self_employed");
  Object.assign(mode, { verifiedMode }, isOnNpd(person) && { vatRate: "none", vatResetAt: null });
  ip.taxKind = verifiedMode === "ip" ? "ip_other" : "npd";
  if (!leftNpd) return;
  Object.assign(mode, { vatRate: null, vatResetAt: now() });
  notify(world, person, {
    eventCode: "performer_vat_reset",
    category: "account",
    title: "Проверьте налоговый режим",
    body: "Укажите ставку НДС, чтобы принимать новые задачи",
  });
}

function learnNpdStatus(world: World, person: Person) {
  const { selfEmployed } = person.taxRecord;
  if (selfEmployed !== null) {
    const npdStatus = selfEmployed ? "registered" : "not_registered";
    changeMe(person, { npdStatus, npdCheckedAt: now() });
  }
  concludeMode(world, person);
}

export function workModeOf({ me, work }: Person): PerformerWorkModeState {
  const { declaredMode, verifiedMode } = work.mode;
  const isChecked = me.npdCheckedAt !== null || work.ip.checkedAt !== null;
  const mismatch = isChecked && declaredMode !== null && declaredMode !== verifiedMode;
  return { ...work.mode, mismatch };
}

/** Finds a person's INN by their passport, and then their tax status. */
export function resolveInn(
  world: World,
  person: Person,
  { passport, purpose, enteredInn }: SelfEmployedResolveInnRequest,
): SelfEmployedResolveInnResponse {
  requireIdentity(person);
  requireOwnPassport(person, passport);
  const { inn, isFound, selfEmployed } = person.taxRecord;
  if (!isFound) {
    return {
      ownershipVerified: false,
      ownershipSource: "manual_fallback",
      resolvedInn: null,
      mismatch: false,
      needsManualInn: purpose !== "ip",
      isSelfEmployed: null,
      npdStatus: null,
      checkedAt: null,
    };
  }
  Object.assign(person.work.ip, { inn, innOwnershipVerified: true });
  learnNpdStatus(world, person);
  return {
    ownershipVerified: true,
    ownershipSource: "inn_do",
    resolvedInn: inn,
    mismatch: enteredInn !== undefined && enteredInn !== inn,
    needsManualInn: false,
    isSelfEmployed: selfEmployed,
    npdStatus: selfEmployed === null ? null : selfEmployed ? "registered" : "not_registered",
    checkedAt: selfEmployed === null ? null : now(),
  };
}

/** Accepts a typed INN unless it belongs to another account. */
export function checkInn(world: World, person: Person, inn: string): SelfEmployedInnStatusResponse {
  requireIdentity(person);
  const isTaken = world.people.all().some((each) => each !== person && each.taxRecord.inn === inn);
  if (isTaken) throw new Refusal(422, "INN_TAKEN", "Этот ИНН привязан к другому аккаунту");
  if (person.taxRecord.selfEmployed === null) {
    throw new Refusal(503, "FNS_UNAVAILABLE", "Сервис ФНС временно недоступен");
  }
  person.work.ip.inn = inn;
  learnNpdStatus(world, person);
  const isSelfEmployed = isOnNpd(person);
  return {
    inn,
    isSelfEmployed,
    checkedAt: now(),
    npdStatus: isSelfEmployed ? "registered" : "not_registered",
  };
}

/** Checks the register of entrepreneurs, and the tax regime. */
export function checkEntrepreneur(world: World, person: Person): PerformerIpStatusResponse {
  requireIdentity(person);
  const { ip } = person.work;
  if (!ip.innOwnershipVerified) {
    throw new Refusal(403, "INN_OWNERSHIP_REQUIRED", "Сначала подтвердите, что ИНН ваш");
  }
  const { entrepreneur } = person.taxRecord;
  Object.assign(ip, {
    ipStatus: entrepreneur?.status ?? "not_found",
    ogrnip: entrepreneur?.ogrnip ?? null,
    registeredAt: entrepreneur?.registeredAt ?? null,
    nameMatched: entrepreneur?.nameMatches ?? false,
    checkedAt: now(),
  });
  learnNpdStatus(world, person);
  return ip;
}

/** The marketplace's regular check of a person's tax status. */
export function checkAgain(world: World, person: Person) {
  const wasActive = person.work.ip.ipStatus === "active";
  if (!person.work.ip.innOwnershipVerified) return learnNpdStatus(world, person);
  const { ipStatus } = checkEntrepreneur(world, person);
  if (!wasActive || ipStatus === "active") return;
  notify(world, person, {
    eventCode: "ip_status_lapsed",
    category: "account",
    priority: "high",
    title: "ИП больше не действует",
    body: "Задачи по перевозкам недоступны",
  });
}

export function declareVat(person: Person, vatRate: PerformerWorkModeState["vatRate"]) {
  if (person.work.mode.verifiedMode !== "ip") {
    throw forbidden("На НПД ставка НДС всегда «не облагается»");
  }
  person.work.mode.vatRate = vatRate;
}
