const HOUR_MS = 3_600_000;

/** Until when the performer may answer a claim. */
export const answerDeadline = ({ openedAt }: { openedAt: string }): number =>
  Date.parse(openedAt) + 24 * HOUR_MS;

/** Until when the moderator decides once the performer has answered. */
export const decisionDeadline = ({ respondedAt }: { respondedAt: string }): number =>
  Date.parse(respondedAt) + 48 * HOUR_MS;
