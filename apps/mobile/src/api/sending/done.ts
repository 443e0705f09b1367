import { GetMessagesResponseSchema } from "@quorvel/contract/chat";
import { TaskIncidentResponseSchema } from "@quorvel/contract/incidents";
import { TaskDetailPerformerResponseSchema } from "@quorvel/contract/performer-task-view";
import { RouteViewSchema } from "@quorvel/contract/route";
import type { TaskStatus } from "@quorvel/contract/shared";
import { ApiError } from "#/base/errors";
import type { OutboxItem, OutboxKind } from "#/session/outbox";
import { isProof } from "#/session/outboxItem";
import { useAuthStore } from "#/session/session";
import { receiveMessage } from "../chatCache";
import { buildListUrl } from "../chatPages";
import type { Line } from "../request/line";
import { path } from "../request/path";
import { queryClient } from "../request/queryClient";
import { CONFIRMED } from "../tasks";
import { type ChatItem, isSameMessage, writtenMessage } from "../writtenMessage";
import type { Hidden } from "./outcomes";

/*
 * The server may have done an action whose answer got lost, and refuses the repetition. What it
 * knows of the task tells that apart from a real conflict.
 */

const isWithheld = (error: unknown): error is ApiError =>
  error instanceof ApiError && [403, 404, 409, 410].includes(error.status);

/** Undefined when the server doesn't show the task to this user any more. */
async function read(address: string, line: Line): Promise<unknown> {
  try {
    return await line.get(address);
  } catch (error) {
    if (isWithheld(error)) return undefined;
    throw error;
  }
}

async function readTask(taskId: string, line: Line) {
  const answer = await read(path`/tasks/${taskId}`, line);
  const detail = TaskDetailPerformerResponseSchema.safeParse(answer).data;
  return {
    ordered: detail?.role === "customer" ? detail.task : undefined,
    performed: detail?.role === "performer-accepted" ? detail.task : undefined,
    /** The answer can't be read by this version. */
    isUnclear: answer !== undefined && detail === undefined,
  };
}

const readRoute = async (taskId: string, line: Line) =>
  RouteViewSchema.safeParse(await read(path`/tasks/${taskId}/route`, line)).data;

const readIncidents = async (taskId: string, line: Line) =>
  TaskIncidentResponseSchema.safeParse(await read(path`/tasks/${taskId}/incident`, line)).data
    ?.incidents ?? [];

/** Only the task's performer sees `startedAt`, so another performer's start doesn't count. */
export const hasStarted = async (taskId: string, line: Line): Promise<boolean> =>
  Boolean((await readTask(taskId, line)).performed?.startedAt);

/**
 * Whether the chat has the message. The chat may have closed since, but can still be read. The
 * found message is put into the open chat, because its item leaves the outbox.
 */
async function isInChat(item: ChatItem, line: Line): Promise<boolean> {
  const answer = await read(buildListUrl(item.taskId), line);
  const { items = [] } = GetMessagesResponseSchema.safeParse(answer).data ?? {};
  const written = writtenMessage(item, useAuthStore.getState().userId ?? "");
  const found = items.find((message) => isSameMessage(written, message));
  if (found) receiveMessage(queryClient, found);
  return found !== undefined;
}

const CANCELLED: readonly TaskStatus[] = [
  "cancelled_by_customer",
  "cancelled_by_performer",
  "expired",
];
/** The server's reasons for not showing a performer a task that was theirs. */
const TAKEN_AWAY: readonly ApiError["code"][] = [
  "TASK_CANCELLED",
  "TASK_EXPIRED",
  "TASK_ALREADY_ACCEPTED",
  "TASK_CANCELLED_BY_YOU",
  "TASK_REMOVED_SELFIE_FAILED",
];

/**
 * Whether the task was cancelled, or isn't this performer's any more: then the refused item can be
 * dropped. An item that proves the work is never dropped: the performer may need it for support.
 */
async function isLost(item: OutboxItem, line: Line): Promise<boolean> {
  if (isProof(item)) return false;
  try {
    const answer = await line.get(path`/tasks/${item.taskId}`);
    const detail = TaskDetailPerformerResponseSchema.safeParse(answer).data;
    if (detail?.role === "performer-accepted") return CANCELLED.includes(detail.task.status);
    return detail?.role === "performer-preview";
  } catch (error) {
    if (isWithheld(error)) return TAKEN_AWAY.includes(error.code);
    throw error;
  }
}

const cannotTell = async () => false;
const hasAll = <T>(present: readonly T[], wanted: readonly T[]) =>
  wanted.every((each) => present.includes(each));

/**
 * After so many tries a start counts as done even if the server's answers can't be read: it must
 * not hold up the rest for ever.
 */
const ENOUGH_TRIES = 10;

const IS_DONE: { [K in OutboxKind]: (item: OutboxItem<K>, line: Line) => Promise<boolean> } = {
  async "task.arrive"({ taskId, retries }, line) {
    const { performed, isUnclear } = await readTask(taskId, line);
    return isUnclear ? retries >= ENOUGH_TRIES : Boolean(performed?.startedAt);
  },

  "task.complete": async ({ taskId }, line) =>
    Boolean((await readTask(taskId, line)).performed?.completedAt),

  async "task.confirm"({ taskId }, line) {
    const { ordered } = await readTask(taskId, line);
    return ordered !== undefined && CONFIRMED.includes(ordered.status);
  },

  async "task.review"({ taskId, payload }, line) {
    const review = (await readTask(taskId, line)).ordered?.review;
    return review?.rating === payload.rating && (review.comment ?? "") === (payload.comment ?? "");
  },

  async "task.selfie"({ taskId }, line) {
    const { performed } = await readTask(taskId, line);
    if (!performed) return false;
    return performed.activeSelfieCheckPending || performed.selfieCheckPassedForThisTask;
  },

  async "task.route.arrive"({ taskId, payload }, line) {
    const route = await readRoute(taskId, line);
    const point = route?.points.find(({ seq }) => seq === payload.seq);
    return Boolean(point?.arrivedAt) && hasAll(point?.arrivalPhotos ?? [], payload.photos);
  },

  async "task.cargo"({ taskId, payload }, line) {
    const route = await readRoute(taskId, line);
    return route?.facts?.some(({ id }) => id === payload.id) ?? false;
  },

  async "task.cargo.photos"({ taskId, payload }, line) {
    const route = await readRoute(taskId, line);
    const fact = route?.facts?.find(({ id }) => id === payload.id);
    return fact !== undefined && fact.photos.length >= payload.pendingPhotoUris.length;
  },

  "task.incident": async ({ taskId, payload }, line) =>
    (await readIncidents(taskId, line)).some(({ id }) => id === payload.id),

  async "task.incident.photos"({ taskId, payload }, line) {
    const incident = (await readIncidents(taskId, line)).find(({ id }) => id === payload.id);
    return (incident?.photoUrls.length ?? 0) >= payload.pendingPhotoUris.length;
  },

  "chat.text": isInChat,
  "chat.voice": isInChat,
  "chat.photo": isInChat,
  "gps.trail": cannotTell,
  unknown: cannotTell,
};

function isDone<K extends OutboxKind>(item: OutboxItem<K>, line: Line): Promise<boolean> {
  const ask: (typeof IS_DONE)[K] = IS_DONE[item.kind];
  return ask(item, line);
}

/** Asks the server whether the action has ended in this way, in spite of the failure. */
export const HOLDS: Record<Hidden, (item: OutboxItem, line: Line) => Promise<boolean>> = {
  sent: isDone,
  lost: isLost,
};
