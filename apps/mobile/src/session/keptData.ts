import { ActiveCategoriesResponseSchema } from "@quorvel/contract/categories";
import { GetMessagesResponseSchema } from "@quorvel/contract/chat";
import type { Schema } from "@quorvel/contract/common";
import { TaskIncidentResponseSchema } from "@quorvel/contract/incidents";
import { TaskDetailPerformerResponseSchema } from "@quorvel/contract/performer-task-view";
import { RouteViewSchema } from "@quorvel/contract/route";
import { TasksMyActiveResponseSchema } from "@quorvel/contract/task-lists";
import { TaskDetailUserResponseSchema } from "@quorvel/contract/task-view";
import { TaskWaybillResponseSchema } from "@quorvel/contract/waybill";
import type { QueryKey } from "@tanstack/react-query";
import { isRecord } from "#/base/isRecord";

/** The schema of the answers that are kept under this key. */
function schemaOf([first, second, third, fourth]: QueryKey): Schema<object> {
  if (first === "messages") return GetMessagesResponseSchema;
  if (first === "categories") return ActiveCategoriesResponseSchema;
  if (third === "route") return RouteViewSchema;
  if (second === "my-active") return TasksMyActiveResponseSchema;
  if (second === "incident") return TaskIncidentResponseSchema;
  if (second === "waybill") return TaskWaybillResponseSchema;
  return fourth === "customer" ? TaskDetailUserResponseSchema : TaskDetailPerformerResponseSchema;
}

/**
 * Checks data that another version of the application has kept against this version's schemas.
 * Throws when this version's screens couldn't show it.
 */
export function readAnew(queryKey: QueryKey, data: unknown): unknown {
  const schema = schemaOf(queryKey);
  // Fields that the schema doesn't know stay: a waybill also has the address of its file here.
  const read = (answer: unknown) => ({ ...(isRecord(answer) && answer), ...schema.parse(answer) });
  if (!isRecord(data) || !Array.isArray(data.pages)) return read(data);
  return { ...data, pages: data.pages.map(read) };
}
