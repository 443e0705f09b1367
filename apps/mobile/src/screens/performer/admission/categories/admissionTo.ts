import type { ActiveSubcategory } from "@quorvel/contract/categories";
import type { CargoAdmission } from "@quorvel/contract/performer-documents";
import type { PerformerSubcategoryAccessRow } from "@quorvel/contract/subcategory-access";
import { type CargoSubcategory, CargoSubcategorySchema } from "@quorvel/contract/vehicle";
import { fill } from "#/i18n/fill";
import { categories as texts } from "#/i18n/ru/mode/performer/categories";
import type { State } from "#/ui/kit/StateMark";
import { accessTo, mayApply, type ProPhase, phaseOf } from "../pro/phase";

/** What admissions depend on. Undefined values aren't known, and show no state. */
export type Standing = {
  isIdentityVerified: boolean;
  isEntrepreneur: boolean | undefined;
  access: PerformerSubcategoryAccessRow[] | undefined;
  cargo: CargoAdmission[] | undefined;
};

export type Admission = {
  state: State;
  label: string;
  /** The screen to apply or to follow the application; null before the identity check. */
  opens: Way | null;
};

type Way =
  | ["PerformerCargoAdmission", { subcategoryId: CargoSubcategory }]
  | ["PerformerProDeclare" | "PerformerProStatus", { subcategoryId: string }];

/** How far a performer's admission to a subcategory has come; null where everybody may work. */
export function admissionTo(
  { code, requiresProVerification }: ActiveSubcategory,
  { isIdentityVerified, isEntrepreneur, access, cargo }: Standing,
): Admission | null {
  const { data: cargoCode } = CargoSubcategorySchema.safeParse(code);
  if (cargoCode) {
    return {
      ...cargoLook(code, isEntrepreneur, cargo),
      opens: ["PerformerCargoAdmission", { subcategoryId: cargoCode }],
    };
  }
  if (!requiresProVerification) return null;
  if (!isIdentityVerified) return { ...identityFirst, opens: null };
  if (!access) return { ...unknown, opens: ["PerformerProStatus", { subcategoryId: code }] };
  const row = accessTo(access, code);
  const phase = phaseOf(row);
  return {
    state: proStates[phase],
    label: proStatusLabel(phase, row?.trialsPassed ?? 0),
    opens: [
      mayApply(phase) ? "PerformerProDeclare" : "PerformerProStatus",
      { subcategoryId: code },
    ],
  };
}

type Look = Pick<Admission, "state" | "label">;

const unknown: Look = { state: "none", label: "" };

function cargoLook(
  code: string,
  isEntrepreneur: boolean | undefined,
  cargo: CargoAdmission[] | undefined,
): Look {
  if (isEntrepreneur === false) return entrepreneursOnly;
  if (!isEntrepreneur || !cargo) return unknown;
  const status = cargo.find(({ subcategoryCode }) => subcategoryCode === code)?.status;
  return cargoLooks[status ?? "not_applied"];
}

const identityFirst: Look = { state: "none", label: texts.pro_identity_required };

const entrepreneursOnly: Look = {
  state: "none",
  label: "Перевозить грузы по закону может только ИП. Оформите ИП — можно остаться на НПД",
};

const cargoLooks: Record<NonNullable<CargoAdmission["status"]>, Look> = {
  not_applied: { state: "none", label: texts.pro_status_none },
  pending: { state: "wait", label: "На проверке" },
  approved: { state: "done", label: "Допущен" },
  expiring: { state: "todo", label: "Документ истекает" },
  suspended: { state: "stop", label: "Допуск приостановлен" },
};

const proStates: Record<ProPhase, State> = {
  none: "none",
  declared: "wait",
  trial: "todo",
  full: "done",
  revoked: "stop",
};

function proStatusLabel(phase: ProPhase, trialsPassed: number): string {
  switch (phase) {
    case "none":
      return texts.pro_status_none;
    case "declared":
      return "На проверке";
    case "trial":
      return fill(texts.pro_status_trial, { passed: trialsPassed });
    case "full":
      return "Допущен";
    case "revoked":
      return "Допуск отозван";
  }
}
