import {
  CARGO_DAMAGE_CONDITIONS,
  type CargoCondition,
  type CargoFactView,
} from "@quorvel/contract/cargo";
import { formatInteger } from "#/i18n/money";
import { factTexts } from "./texts";

/** What the performer has filled in so far. */
export type FactDraft = {
  /** Digits only. */
  places: string;
  condition: CargoCondition | undefined;
  remarks: string;
};

export const emptyDraft: FactDraft = { places: "", condition: undefined, remarks: "" };

const MOST_PLACES = 1_000_000;

export const isDamage = ({ condition }: FactDraft): boolean =>
  condition !== undefined && CARGO_DAMAGE_CONDITIONS.includes(condition);

/** The entered number of packages differs from the expected one. */
export const isMismatch = ({ places }: FactDraft, expected: number | null): boolean =>
  expected !== null && places !== "" && Number(places) !== expected;

export const needsRemarks = (draft: FactDraft, expected: number | null): boolean =>
  isDamage(draft) || isMismatch(draft, expected);

export function mismatchText(
  kind: CargoFactView["kind"],
  { places }: FactDraft,
  expected: number,
): string {
  const [should, is] = [expected, Number(places)].map(formatInteger);
  return kind === "received"
    ? `Заявлено ${should} мест, указано ${is}. Расхождение попадёт в накладную; добавьте замечание.`
    : `Принято ${should} мест, указано к выдаче ${is}. Расхождение попадёт в накладную; добавьте замечание.`;
}

/** Why the fact can't be recorded yet: the title and the text of a dialog. */
export function missingIn(
  kind: CargoFactView["kind"],
  draft: FactDraft,
  expected: number | null,
  photos: number,
): [title: string, text: string] | null {
  if (needsRemarks(draft, expected) && draft.remarks.trim() === "") {
    return ["Замечания", "Добавьте обязательное замечание к этой отметке."];
  }
  const places = Number(draft.places);
  if (places < 1 || places > MOST_PLACES || !draft.condition) {
    return [factTexts[kind].action, "Укажите количество мест и выберите состояние груза."];
  }
  if (isDamage(draft) && photos === 0) {
    return ["Фото повреждения", "Добавьте хотя бы одно фото повреждения."];
  }
  return null;
}
