import {
  DEFAULT_STAFF_PREFERENCES,
  NotificationsListQuerySchema,
  type StaffBinding,
  StaffBindingSchema,
  StaffFeedSchema,
  StaffLinkCodeRequestSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { forbidden, notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";

const binding = ({ staff }: Person): StaffBinding => ({
  linked: staff.linked,
  preferences: staff.linked ? DEFAULT_STAFF_PREFERENCES : null,
});

export const staffNotificationRoutes = ({ staffLinkCodes }: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/staff-notifications/binding",
    answer: StaffBindingSchema,
  }).handle(({ person }) => binding(person)),
  endpoint({
    method: "POST",
    path: "/users/me/staff-notifications/binding",
    body: StaffLinkCodeRequestSchema,
    answer: StaffBindingSchema,
  }).handle(({ person, body: { code } }) => {
    // Each code works once.
    if (!staffLinkCodes.delete(code)) {
      throw new Refusal(422, "STAFF_LINK_CODE_INVALID", "Код не подошёл или уже использован");
    }
    person.staff.linked = true;
    return binding(person);
  }),
  endpoint({
    method: "DELETE",
    path: "/users/me/staff-notifications/binding",
    answer: StaffBindingSchema,
  }).handle(({ person }) => {
    person.staff.linked = false;
    return binding(person);
  }),
  endpoint({
    method: "GET",
    path: "/users/me/staff-notifications",
    query: NotificationsListQuerySchema,
    answer: StaffFeedSchema,
  }).handle(({ person: { staff }, query: { cursor, limit } }) => {
    if (!staff.linked) throw forbidden();
    return page(staff.events, { cursor, limit }, ({ id }) => id);
  }),
  endpoint({
    method: "POST",
    path: "/users/me/staff-notifications/:id/read",
  }).handle(({ person, params }) => {
    const event = person.staff.events.find(({ id }) => id === params.id);
    if (!event) throw notFound();
    event.readAt ??= now();
    return {};
  }),
];
