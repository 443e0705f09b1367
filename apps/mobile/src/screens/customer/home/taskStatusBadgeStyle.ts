import type { TaskStatus } from "@quorvel/contract/shared";
import type { ColorTokens } from "#/ui/theme";

/** A "#rrggbb" colour at 15 %. */
const faint = (color: string): string => {
  const [red, green, blue] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  return `rgba(${red}, ${green}, ${blue}, 0.15)`;
};

/** The colours of a task's status, the same on every card and screen. */
export function taskStatusBadgeStyle(
  status: TaskStatus,
  colors: ColorTokens,
): { bg: string; text: string } {
  switch (status) {
    case "published":
      return { bg: faint(colors.info), text: colors.info };
    case "accepted":
    case "in_progress":
      return { bg: colors.brandLight, text: colors.brandText };
    case "pending_review":
    case "confirming":
      return { bg: colors.payoutLight, text: colors.payoutText };
    case "disputed":
      return { bg: faint(colors.danger), text: colors.danger };
    case "paid_out":
    case "completed":
    case "resolved_for_performer":
    case "resolved_partial":
    case "resolved_for_customer":
      return { bg: faint(colors.success), text: colors.success };
    default:
      return { bg: colors.surface, text: colors.textSecondary };
  }
}
