import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { type TaskStatus, TaskStatusSchema } from "../shared";
import { anyPoint, cursorPage, pageLimit, valueOrList } from "./common";

/** The console's list of tasks. */

/** The statuses of tasks that aren't finished. */
export const ACTIVE_TASK_STATUSES = [
  "published",
  "accepted",
  "in_progress",
  "pending_review",
  "confirming",
  "disputed",
] as const satisfies readonly TaskStatus[];

const personSearch = () =>
  text({ trim: true, min: 2, max: 100, message: { short: "Минимум 2 символа" } }).optional();

export const ListAdminTasksRequestSchema = z.strictObject({
  "status[]": valueOrList(TaskStatusSchema, 1).optional(),
  geoZoneId: uuid("Некорректный UUID гео-зоны").optional(),
  category: text({ max: 40 }).optional(),
  subcategoryId: text({ max: 40 }).optional(),
  q: text({ trim: true, min: 3, max: 100, message: { short: "Минимум 3 символа" } }).optional(),
  customerQ: personSearch(),
  performerQ: personSearch(),
  limit: pageLimit(50, 20),
  cursor: z.string().optional(),
});
export type ListAdminTasksRequest = z.infer<typeof ListAdminTasksRequestSchema>;

export const AdminTaskListItemSchema = z.object({
  id: uuid(),
  status: z.string(),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  geoZoneCode: z.string().nullable(),
  customerId: uuid(),
  customerPhoneMasked: z.string(),
  customerName: z.string(),
  performerId: uuid().nullable(),
  performerPhoneMasked: z.string().nullable(),
  performerName: z.string().nullable(),
  priceTotal: z.number(),
  scheduledDate: z.string(),
  scheduledTime: z.string(),
  createdAt: dateTime(),
  location: anyPoint(),
});
export type AdminTaskListItem = z.infer<typeof AdminTaskListItemSchema>;

export const ListAdminTasksResponseSchema = cursorPage(AdminTaskListItemSchema);
export type ListAdminTasksResponse = z.infer<typeof ListAdminTasksResponseSchema>;
