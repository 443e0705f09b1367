/*
 * Checks the texts and sums derived from a dispute, using plain objects that hold only the fields
 * each function reads.
 */
import type { TaskViewDispute } from "@quorvel/contract/task-view";
import { expect, it } from "vitest";
import { disputeDeadline, disputeStatus, refundKop } from "./disputeState";

/**
 * Without a zone this is read as local time; all other times are counted from it.
 */
const now = Date.parse("2026-03-02T12:00:00");
const hours = (count: number) => new Date(now + count * 3_600_000).toISOString();
const offer = { share: 60, offeredAt: hours(-1), deadline: hours(23), rejectedAt: null };
const response = { comment: null, respondedAt: hours(-1) };

// The dispute was opened at 10:00 and must be answered by 10:00 the next day. A response at 11:00
// on Monday moves the deadline to 11:00 on Wednesday. An offer that ended an hour ago no longer
// counts, so the status goes back to the moderator.
it.each([
  [{}, "Ждём ответа исполнителя", "Исполнитель должен ответить до завтра, 10:00"],
  [
    { performerResponse: response },
    "Рассматривает модератор",
    "Модератор разрешит до ср, 4 мар • 11:00",
  ],
  [
    { performerResponse: response, partialOffer: offer },
    "Исполнитель предложил решение",
    "Модератор разрешит до ср, 4 мар • 11:00",
  ],
  [
    { performerResponse: response, partialOffer: { ...offer, deadline: hours(-1) } },
    "Рассматривает модератор",
    "Модератор разрешит до ср, 4 мар • 11:00",
  ],
  [{ resolution: "resolved_partial", payoutShare: null }, "Частичное решение (0%)", undefined],
] as const)("tells where a dispute stands: %o", (fields, status, deadline) => {
  const opened = { openedAt: hours(-2), performerResponse: null, partialOffer: null };
  const dispute = { ...opened, resolution: null, ...fields } as TaskViewDispute;
  expect([disputeStatus(dispute, now), disputeDeadline(dispute, now)]).toEqual([status, deadline]);
});

// 123,457 kopecks plus 15% is 141,975.55, and a full refund is expected without the fraction. A
// missing share gives 0, not everything.
it.each([
  ["resolved_for_customer", null, 141_975],
  ["resolved_partial", 33, 95_124],
  ["resolved_partial", null, 0],
  ["resolved_for_performer", null, 0],
  [null, null, 0],
] as const)(
  "a dispute that ended with %s at %s%% gives %i kopecks back",
  (resolution, payoutShare, refund) => {
    const price = { pricePerformerKop: 123_457, commissionRate: 15 };
    expect(refundKop(price, { resolution, payoutShare } as TaskViewDispute)).toBe(refund);
  },
);
