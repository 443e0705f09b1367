import { randomUUID } from "node:crypto";
import {
  AddComplaintReasonRequestSchema,
  AddComplaintReasonResponseSchema,
  CreateSupportTicketRequestSchema,
  CreateSupportTicketResponseSchema,
  GetSupportTicketResponseSchema,
  ListSupportTicketsQuerySchema,
  ListSupportTicketsResponseSchema,
  MarkSupportTicketReadResponseSchema,
  SendSupportMessageRequestSchema,
  SendSupportMessageResponseSchema,
  SubmitCsatRequestSchema,
  SubmitCsatResponseSchema,
  SupportPhotoPresignRequestSchema,
  SupportPhotoPresignResponseSchema,
  SupportTicketByTaskResponseSchema,
  SupportUnreadCountResponseSchema,
  SupportVoicePresignRequestSchema,
  SupportVoicePresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import { photoSlot } from "../photos";
import {
  isActive,
  openTicket,
  record,
  summary,
  type Ticket,
  view,
  write,
} from "../support/tickets";
import type { World } from "../world";

const OPEN_TICKETS_EACH = 3;

export function supportRoutes(world: World) {
  const { tickets } = world;
  const of = (person: Person) => tickets.filter(({ owner }) => owner === person);
  const ticketOf = (id: string, person: Person): Ticket => {
    const ticket = of(person).find(({ ticketId }) => ticketId === id);
    if (!ticket) throw notFound("Обращение не найдено");
    return ticket;
  };

  return [
    endpoint({
      method: "GET",
      path: "/support/unread-count",
      answer: SupportUnreadCountResponseSchema,
    }).handle(({ person }) => ({
      count: of(person).filter(({ unread }) => unread.size > 0).length,
    })),
    endpoint({
      method: "GET",
      path: "/support/tickets",
      query: ListSupportTicketsQuerySchema,
      answer: ListSupportTicketsResponseSchema,
    }).handle(({ person, query: { filter, ...where } }) => {
      const shown = of(person)
        .filter((ticket) => isActive(ticket) === (filter === "active"))
        .map(summary)
        .sort((a, b) => b.lastMessageAt.localeCompare(a.lastMessageAt));
      return page(shown, where, ({ ticketId }) => ticketId);
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets",
      body: CreateSupportTicketRequestSchema,
      answer: CreateSupportTicketResponseSchema,
    }).handle(({ person, body }) => {
      if (of(person).filter(isActive).length >= OPEN_TICKETS_EACH) {
        throw new Refusal(
          409,
          "SUPPORT_TICKETS_OPEN_LIMIT",
          "Сначала дождитесь ответа по открытым обращениям",
        );
      }
      return openTicket(world, person, body);
    }),
    endpoint({
      method: "GET",
      path: "/support/tickets/by-task/:taskId",
      answer: SupportTicketByTaskResponseSchema,
    }).handle(({ params, person }) => {
      const ticket = of(person).findLast(({ relatedTaskId }) => relatedTaskId === params.taskId);
      return ticket
        ? { ...ticket, hasUnread: ticket.unread.size > 0 }
        : { ticketId: null, hasUnread: false };
    }),
    endpoint({
      method: "GET",
      path: "/support/tickets/:id",
      answer: GetSupportTicketResponseSchema,
    }).handle(({ params, person }) => view(world, ticketOf(params.id, person))),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/messages",
      body: SendSupportMessageRequestSchema,
      answer: SendSupportMessageResponseSchema,
    }).handle(({ params, person, body }) => {
      const ticket = ticketOf(params.id, person);
      const { id, createdAt } = write(world, ticket, body);
      return { messageId: id, createdAt, newTicketStatus: ticket.status };
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/messages/read",
      answer: MarkSupportTicketReadResponseSchema,
    }).handle(({ params, person }) => {
      const { unread } = ticketOf(params.id, person);
      const markedCount = unread.size;
      unread.clear();
      return { markedCount };
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/csat",
      body: SubmitCsatRequestSchema,
      answer: SubmitCsatResponseSchema,
    }).handle(({ params, person }) => {
      const ticket = ticketOf(params.id, person);
      if (ticket.status !== "resolved" || ticket.csatSubmitted) {
        throw new Refusal(409, "SUPPORT_CSAT_NOT_AVAILABLE", "Оценить обращение сейчас нельзя");
      }
      ticket.csatSubmitted = true;
      return { submittedAt: now() };
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/complaint-reasons",
      body: AddComplaintReasonRequestSchema,
      answer: AddComplaintReasonResponseSchema,
    }).handle(({ params, person, body: { reasonCode } }) => {
      const ticket = ticketOf(params.id, person);
      const { performerComplaintReasonCodes: reasonCodes } = ticket;
      if (reasonCodes.includes(reasonCode)) {
        throw new Refusal(409, "SUPPORT_COMPLAINT_REASON_ALREADY_ADDED", "Причина уже указана");
      }
      reasonCodes.push(reasonCode);
      const { id } = record(ticket, "complaint_reason_added", { reasonCode });
      return { reasonCodes, messageId: id };
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/messages/voice/presign",
      body: SupportVoicePresignRequestSchema,
      answer: SupportVoicePresignResponseSchema,
    }).handle(({ params, person, body }) => {
      const key = `support-media/${ticketOf(params.id, person).ticketId}/voice/${randomUUID()}.m4a`;
      return world.objects.presign(key, body.mimeType);
    }),
    endpoint({
      method: "POST",
      path: "/support/tickets/:id/messages/photo/presign",
      body: SupportPhotoPresignRequestSchema,
      answer: SupportPhotoPresignResponseSchema,
    }).handle(({ params, person, body }) =>
      photoSlot(
        world,
        `support-media/${ticketOf(params.id, person).ticketId}/photo`,
        body.mimeType,
      ),
    ),
  ];
}
