import { plaqueZone, riskZoneBadge } from "#/ui/riskZone";

type Zone = string | null | undefined;
type Shown = ReturnType<typeof plaqueZone>;

type Texts = Record<`badge_${Shown | "blocked"}` | `${Shown}_title` | `${Shown}_body`, string>;

/** The badge and the explanation of each risk zone, in the texts for one side. */
export const zoneTexts = (texts: Texts) => ({
  zoneBadge: (zone: Zone) =>
    riskZoneBadge(plaqueZone(zone), {
      green: texts.badge_green,
      yellow: texts.badge_yellow,
      red: texts.badge_red,
      blocked: texts.badge_blocked,
    }),
  zoneContent: (zone: Zone) => {
    const shown = plaqueZone(zone);
    return {
      title: texts[`${shown}_title`],
      body: texts[`${shown}_body`],
      /** Staff have placed a measure on the account, which can be appealed against. */
      hasMeasure: shown === "red",
    };
  },
});

export type ZoneBadge = ReturnType<ReturnType<typeof zoneTexts>["zoneBadge"]>;
export type ZoneContent = ReturnType<ReturnType<typeof zoneTexts>["zoneContent"]>;
