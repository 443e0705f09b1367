import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { expect, it } from "vitest";
import { sameMatter, ticketContext } from "./ticketContext";

const nothing = { relatedTaskId: null, relatedPayoutId: null, relatedChargebackId: null };

it.each([
  [{ source: "block_appeal" }, "block_appeal", "Апелляция блокировки аккаунта", {}],
  [{ relatedPayoutId: "1" }, "standard", "Обращение по выплате", { relatedPayoutId: "1" }],
  // A new complaint is only possible during its task, and needs reasons.
  [
    { source: "performer_complaint", relatedTaskId: "1" },
    "standard",
    "Обращение по задаче",
    { relatedTaskId: "1" },
  ],
  [{}, "standard", undefined, {}],
])("a new ticket continues the matter of a closed one with %j", (of, source, banner, related) => {
  const closed = { source: "standard", ...nothing, ...of } as GetSupportTicketResponse;
  expect(ticketContext(sameMatter(closed))).toEqual({ source, banner, related });
});
