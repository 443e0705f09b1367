/*
 * Runs the support hooks against scripted answers and checks both the requests they make and what
 * the query cache holds afterwards. Each test sets the replies by method and address, runs one or
 * more hooks, then compares the result, the list of requests or the cached ticket. The cache is
 * shared with the hooks, so a test can seed it and see what a hook changed.
 */
import { expect, it } from "vitest";
import { answer, asked, cache, ok, render, run } from "#/testing/hooks";
import { supportTicketKey } from "./keys";

const { useCreateTicket, useSupportTicketByTaskFetcher } = await import("./support");
const { useAddComplaintReason, useSendTicketMessage, useSubmitCsat } = await import(
  "./supportTicket"
);

const TASK = "0b0e2f30-0000-4000-8000-000000000001";

it("counts a complaint reason as added when the ticket has it already", async () => {
  const refusal = (code: string) => ({ status: 409, body: { code } });
  const add = () => run(() => useAddComplaintReason("1"), "other");
  answer({
    "POST /support/tickets/1/complaint-reasons": refusal("SUPPORT_COMPLAINT_REASON_ALREADY_ADDED"),
  });
  expect(await add()).toBeNull();
  // The status is 409 as before and only the code differs, so the hook has to decide by the code.
  answer({ "POST /support/tickets/1/complaint-reasons": refusal("TICKET_CLOSED") });
  await expect(add()).rejects.toMatchObject({ code: "TICKET_CLOSED" });
});

it("reads a task's ticket again after one was opened for it", async () => {
  const byTask = `GET /support/tickets/by-task/${TASK}`;
  const opened = {
    ticketId: TASK,
    publicNumber: 7,
    status: "open",
    subject: "Вопрос",
    openedAt: "2030-01-01T10:00:00Z",
    firstResponseDeadlineAt: "2030-01-01T10:00:00Z",
  };
  answer({
    [byTask]: ok({ ticketId: null, hasUnread: false }),
    "POST /support/tickets": ok(opened),
  });
  const { current: fetchTicket } = render(useSupportTicketByTaskFetcher);
  await fetchTicket(TASK);
  // The second fetch makes no request, because the first answer is still fresh in the cache.
  await fetchTicket(TASK);
  const body = { firstMessageKind: "text", text: "Где исполнитель?", relatedTaskId: TASK } as const;
  await run(useCreateTicket, { body, idempotencyKey: "1" });
  // Opening the ticket made the cached "no ticket" answer stale, so this fetch goes to the server:
  // three fetches, two reads.
  await fetchTicket(TASK);
  expect(asked()).toEqual([byTask, "POST /support/tickets", byTask]);
});

it("shows a sent message and rating before the ticket is read again", async () => {
  const ticket = supportTicketKey("1");
  // The ticket has to be in the cache first, as the hooks change a cached ticket but never create
  // one.
  cache.setQueryData(ticket, { messages: [], csatSubmitted: false });
  const createdAt = "2030-01-01T10:00:00Z";
  answer({
    "POST /support/tickets/1/messages": ok({ messageId: TASK, createdAt }),
    "POST /support/tickets/1/csat": ok({ submittedAt: createdAt }),
  });
  const body = { kind: "text", text: "Где чек?" } as const;
  await run(() => useSendTicketMessage("1"), { body, idempotencyKey: "1" });
  // A second try after a lost answer must not show the message twice.
  await run(() => useSendTicketMessage("1"), { body, idempotencyKey: "1" });
  await run(() => useSubmitCsat("1"), { score: 5 });
  expect(cache.getQueryData(ticket)).toMatchObject({
    messages: [{ id: TASK, senderType: "user", text: "Где чек?" }],
    csatSubmitted: true,
  });
});
