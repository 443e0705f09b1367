import { type CargoTaskDetails, CargoTaskDetailsSchema } from "@quorvel/contract/cargo";
import { toBackendPhone } from "#/i18n/phone";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { errors } from "#/i18n/ru/errors";
import type { CustCreateDraft } from "./draft";
import type { CustomerParty } from "./party";

/** Without a purpose until one is chosen. */
export type CargoDetailsDraft = Omit<CargoTaskDetails, "purpose"> &
  Partial<Pick<CargoTaskDetails, "purpose">>;

/** The parties of the carriage as the waybill names them. */
export function cargoDetailsFromDraft(
  draft: CustCreateDraft,
  { business }: CustomerParty,
): CargoDetailsDraft {
  const typedName = draft.cargoShipperFullName.trim();
  const details = {
    version: 6,
    // Once a subcategory is chosen, it decides whether the vehicle has a crane.
    craneRequired: draft.subcategoryId === undefined && draft.cargoCraneRequired,
    accompanyingDocuments: draft.cargoDocuments.trim() || null,
    nonDangerousDeclared: true,
  } as const;
  if (business) {
    const shipperFullName = business.business.representativeName || typedName;
    return { ...details, purpose: "business", shipperFullName, recipient: null };
  }
  return {
    ...details,
    purpose: draft.cargoPurpose,
    shipperFullName: typedName,
    recipient:
      draft.cargoPurpose !== "business" && draft.cargoRecipientOther
        ? {
            fullName: draft.cargoRecipientFullName.trim(),
            phone: toBackendPhone(draft.cargoRecipientPhone),
          }
        : null,
  };
}

/** What is wrong with the parties, without repeating a message. */
export function cargoFormIssues(details: unknown): string[] {
  const { error } = CargoTaskDetailsSchema.safeParse(details);
  const messages = (error?.issues ?? []).map((issue) => {
    if (issue.path[0] === "purpose") return cargo_form.notes.purpose_required;
    if (issue.code === "custom" && issue.params?.code === "CARGO_RECIPIENT_NOT_ALLOWED") {
      return errors.CARGO_RECIPIENT_NOT_ALLOWED;
    }
    return cargo_form.notes.parties_invalid;
  });
  return [...new Set(messages)];
}

const MAX_DECLARED_RUB = 100_000_000;

/** In whole rubles. Undefined for an empty field, NaN for an amount that isn't allowed. */
export function declaredValue(typed: string): number | undefined {
  if (typed === "") return undefined;
  const value = /^\d+$/.test(typed) ? Number(typed) : Number.NaN;
  return value >= 1 && value <= MAX_DECLARED_RUB ? value : Number.NaN;
}
