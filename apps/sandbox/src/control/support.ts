import { notFound } from "../http/refusal";
import { move, openTicket, reply, type Ticket } from "../support/tickets";
import type { World } from "../world";
import type { Nothing } from ".";

export type SupportCalls = {
  /** Opens a support ticket for a person. */
  addTicket(ticket: { phone: string; text: string }): { ticketId: string };
  /** Answers a support ticket as the staff would. */
  replyToTicket(answer: { ticketId: string; text: string }): Nothing;
  /** Takes a ticket on, solves it, or closes it for good. */
  moveTicket(change: { ticketId: string; status: "in_progress" | "resolved" | "closed" }): Nothing;
  /** A person's tickets, the oldest first. */
  tickets(of: { phone: string }): { items: Omit<Ticket, "owner" | "unread">[] };
};

export function supportCalls(world: World): SupportCalls {
  const known = (ticketId: string) => {
    const ticket = world.tickets.find((each) => each.ticketId === ticketId);
    if (!ticket) throw notFound(`There is no ticket ${ticketId}`);
    return ticket;
  };
  return {
    addTicket({ phone, text }) {
      const person = world.people.known(phone);
      const message = { firstMessageKind: "text", source: "standard", text } as const;
      return { ticketId: openTicket(world, person, message).ticketId };
    },
    replyToTicket({ ticketId, text }) {
      reply(world, known(ticketId), text);
      return {};
    },
    moveTicket({ ticketId, status }) {
      move(world, known(ticketId), status);
      return {};
    },
    tickets({ phone }) {
      const owned = world.tickets.filter(({ owner }) => owner === world.people.known(phone));
      return { items: owned.map(({ owner: _, unread: __, ...ticket }) => ticket) };
    },
  };
}
