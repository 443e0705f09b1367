import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { expect, it } from "vitest";
import { sameMatter, ticketContext } from "./ticketContext";

const nothing = { relatedTaskId: null, relatedPayoutId: null, relatedChargebackId: null };

it.each([
  [{ source: "block_appeal" }, "block_appeal", "Апелляция блокировки аккаунта", {}],
  [{ relatedPayoutId: "1" }, "standard", "Обращение по выплате", { relatedPayoutId: "1" }],
  // A complaint is made while its task is under way, and needs its reasons.
  [
    { source: "performer_complaint", relatedTaskId: "1" },
    "standard",
    "Обращение по задаче",
    { relatedTaskId: "1" },
  ],
  [{}, "standard", undefined, {}],
])("whoever writes again after %j goes on with the same matter", (of, source, banner, related) => {
  const closed = { source: "standard", ...nothing, ...of } as GetSupportTicketResponse;
  expect(ticketContext(sameMatter(closed))).toEqual({ source, banner, related });
});
