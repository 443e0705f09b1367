import type { ColorTokens } from "../../../ui/theme";

export type BadgeTint = "brand" | "success" | "payout" | "danger" | "neutral";

/** The colours in which a list tells the state of a task or a payout. */
export const badgeLooks: Record<BadgeTint, (colors: ColorTokens) => { bg: string; fg: string }> = {
  brand: (colors) => ({ bg: colors.brandLight, fg: colors.brandText }),
  success: ({ success }) => ({ bg: `${success}22`, fg: success }),
  payout: (colors) => ({ bg: colors.payoutLight, fg: colors.payoutText }),
  danger: ({ danger }) => ({ bg: `${danger}22`, fg: danger }),
  neutral: (colors) => ({ bg: colors.border, fg: colors.textSecondary }),
};
