import { expect, test } from "vitest";
import { complaintChipLabel, contextChipLabel } from "./ticketLabels";

const plain = {
  source: "standard",
  performerComplaintReasonCodes: [],
  relatedTaskId: null,
  relatedTaskTitle: null,
  relatedPayoutId: null,
  relatedChargebackId: null,
} as const;
const ofTask = { ...plain, relatedTaskId: "1", relatedTaskTitle: "Диван" };

test.each([
  ["nothing", plain, null, null],
  ["a task", ofTask, null, "По задаче: Диван"],
  ["a task without a title", { ...ofTask, relatedTaskTitle: "" }, null, "По задаче"],
  ["a payout", { ...plain, relatedPayoutId: "1" }, null, "По выплате"],
  ["an appeal", { ...ofTask, source: "block_appeal" as const }, null, "Обжалование меры"],
  [
    "a complaint",
    {
      ...ofTask,
      source: "performer_complaint" as const,
      performerComplaintReasonCodes: ["wrong_person" as const, "other" as const],
    },
    "Жалоба: Пришёл не тот человек · Другое",
    "По задаче: Диван",
  ],
])("a ticket about %s says so", (_, ticket, complaint, context) => {
  const codes = [...ticket.performerComplaintReasonCodes];
  expect(complaintChipLabel({ ...ticket, performerComplaintReasonCodes: codes })).toBe(complaint);
  expect(contextChipLabel(ticket)).toBe(context);
});
