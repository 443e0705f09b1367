import type { MeResponse } from "@quorvel/contract/me";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import { Tag } from "#/ui/kit/Tag";

const roles = {
  customer: { text: texts.role_customer, tone: "brand" },
  performer: { text: texts.role_performer, tone: "info" },
  observer: { text: texts.role_observer, tone: "neutral" },
} as const;

/** The performer's role and rating. */
export function ProfileBadges({ user }: { user: MeResponse }) {
  const { defaultMode, ratingAvg, ratingCount } = user;
  return (
    <>
      <Tag {...roles[defaultMode ?? "performer"]} />
      {ratingAvg === null ? (
        <Tag text={texts.rating_badge_new} tone="neutral" />
      ) : (
        <Tag text={`★ ${Number(ratingAvg).toFixed(1)} · ${ratingCount ?? 0}`} tone="brand" />
      )}
    </>
  );
}
