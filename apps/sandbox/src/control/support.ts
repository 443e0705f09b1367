import { notFound } from "../http/refusal";
import { reply } from "../support/tickets";
import type { World } from "../world";
import type { Nothing } from ".";

export type SupportCalls = {
  /** Answers a support ticket as the staff would. */
  replyToTicket(answer: { ticketId: string; text: string }): Nothing;
};

export const supportCalls = (world: World): SupportCalls => ({
  replyToTicket({ ticketId, text }) {
    const ticket = world.tickets.find((each) => each.ticketId === ticketId);
    if (!ticket) throw notFound(`There is no ticket ${ticketId}`);
    reply(world, ticket, text);
    return {};
  },
});
