/*
 * Gives each kind of cargo fact its Russian wording; the form's failure dialog takes the action as
 * its title.
 */
import type { CargoFactView } from "@quorvel/contract/cargo";

export const factTexts: Record<CargoFactView["kind"], { action: string; heading: string }> = {
  received: { action: "Груз принят, выезжаю", heading: "Груз принят" },
  delivered: { action: "Груз выдан", heading: "Груз выдан" },
};
