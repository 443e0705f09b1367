import type { ColorTokens } from "../theme";

export type TagLook = { bg: string; fg: string };

/** The colours of a `Tag`. */
export const tagLooks = {
  brand: (c) => ({ bg: c.brandLight, fg: c.brandText }),
  success: (c) => ({ bg: `${c.success}22`, fg: c.success }),
  info: (c) => ({ bg: c.infoLight, fg: c.textPrimary }),
  payout: (c) => ({ bg: c.payoutLight, fg: c.payoutText }),
  warning: (c) => ({ bg: c.warningLight, fg: c.warning }),
  danger: (c) => ({ bg: c.dangerLight, fg: c.danger }),
  neutral: (c) => ({ bg: c.neutralLight, fg: c.textSecondary }),
  /** Stronger colours: "asking" waits for the user, and "urgent" can't wait. */
  asking: (c) => ({ bg: c.payout, fg: c.onPayout }),
  urgent: (c) => ({ bg: c.dangerGround, fg: c.white }),
} satisfies Record<string, (words: ColorTokens) => TagLook>;

export type TagTone = keyof typeof tagLooks;
