/*
 * Decides which sides a kind of document has and what the camera is given for each: its overlay,
 * label and hint. `sidesOf` also sets what must be present before saving, since submissionOf
 * requires each side that it returns. Papers build their hints from the `papers` table, while the
 * views of a vehicle have texts of their own.
 */
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CameraOverlay } from "#/navigation/params";

/* Which sides each paper has, and how they are photographed. */

/** For photos of a vehicle: its front, side and rear. */
export type Side = "front" | "back" | "third";

export const HAS_SECOND_SIDE: ReadonlySet<PerformerDocumentKind> = new Set([
  "driver_license",
  "vehicle_registration",
]);

export function sidesOf(kind: PerformerDocumentKind): Side[] {
  if (kind === "vehicle_photo") return ["front", "back", "third"];
  return HAS_SECOND_SIDE.has(kind) ? ["front", "back"] : ["front"];
}

type CaptureConfig = { overlay: CameraOverlay; label: string; hint: string };

/**
 * `object` goes into the hint after "Впишите", so it has to fit there in its grammatical form.
 */
const papers = {
  driver_license: { overlay: "passport", object: "права" },
  vehicle_registration: { overlay: "documentPortrait", object: "СТС" },
  osago: { overlay: "documentPortrait", object: "полис ОСАГО" },
  kmu_operator_cert: { overlay: "passport", object: "удостоверение оператора КМУ" },
} as const;

/** `hasCrane`: the photo from the side also has to show the vehicle's crane. */
export function documentCaptureConfig(
  kind: PerformerDocumentKind,
  side: Side,
  hasCrane = false,
): CaptureConfig {
  // Comes before the lookup because `papers` has no entry for vehicle photos.
  if (kind === "vehicle_photo") return vehicleCapture(side, hasCrane);
  const { overlay, object } = papers[kind];
  const isBack = side === "back";
  const sideName = isBack ? "Оборотная сторона" : "Лицевая сторона";
  // Starts with a space because it follows a finished sentence in the hint; when it is empty, the
  // hint still has single spaces.
  const turn = isBack ? " Снимите оборотную сторону." : "";
  return {
    overlay,
    label: kind === "osago" ? "Полис ОСАГО" : sideName,
    hint: `Впишите ${object} в рамку, без бликов и обрезанных краёв.${turn} Все данные должны читаться.`,
  };
}

function vehicleCapture(side: Side, hasCrane: boolean): CaptureConfig {
  const overlay = "vehicleLandscape";
  // For a vehicle "back" means the view from the side, and the rear is "third".
  if (side === "back") {
    const crane = hasCrane ? ", а также КМУ" : "";
    const hint = `Снимите машину целиком сбоку, чтобы были видны кабина и кузов${crane}.`;
    return { overlay, label: "Сбоку", hint };
  }
  const [label, part] = side === "front" ? ["Спереди", "переднюю"] : ["Сзади", "заднюю"];
  const hint = `Впишите ${part} часть машины в рамку. Госномер должен быть виден и читаться.`;
  return { overlay, label, hint };
}

/** The width of the camera's frame divided by its height. */
export const ratioOf = (kind: PerformerDocumentKind): number =>
  kind === "vehicle_photo" ? 1.5 : 1 / 1.42;
