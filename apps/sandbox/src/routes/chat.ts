import { randomUUID } from "node:crypto";
import {
  ChatUnreadCountResponseSchema,
  GetMessagesQuerySchema,
  GetMessagesResponseSchema,
  MarkReadRequestSchema,
  MarkReadResponseSchema,
  type Message,
  PhotoFinalizeRequestSchema,
  PhotoFinalizeResponseSchema,
  PhotoPresignRequestSchema,
  PhotoPresignResponseSchema,
  PublicProfileResponseSchema,
  SendTextMessageRequestSchema,
  SendTextMessageResponseSchema,
  VoiceFinalizeRequestSchema,
  VoiceFinalizeResponseSchema,
  VoicePresignRequestSchema,
  VoicePresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound, Refusal } from "../http/refusal";
import type { Person } from "../people/person";
import { photoSlot } from "../photos";
import { requireOpen } from "../tasks/accept";
import { addMessage, mentionsPhone, moment, requireOpenChat } from "../tasks/chat";
import { publicProfile } from "../tasks/publicProfile";
import { findTask, taskOf } from "../tasks/rules";
import type { Task } from "../tasks/task";
import type { World } from "../world";

const PHOTOS_EACH_TASK = 20;
const MAX_PHOTO_BYTES = 10 * 1024 * 1024;
const MAX_VOICE_BYTES = 1024 * 1024;

const unreadBy = (person: Person) => (message: Message) =>
  message.senderId !== null && message.senderId !== person.me.id && !message.isRead;

const sent = ({ id, createdAt }: Message) => ({ messageId: id, createdAt });

export function chatRoutes(world: World) {
  const openChat = (id: string, person: Person): Task => {
    const task = taskOf(world, id, person);
    requireOpenChat(task);
    return task;
  };
  const requirePhotosLeft = ({ record, messages }: Task) => {
    const currentCount = messages.filter((each) => each.messageType === "photo").length;
    if (currentCount < PHOTOS_EACH_TASK) return;
    throw new Refusal(409, "PHOTO_LIMIT_EXCEEDED", "В этом чате больше нельзя отправлять фото", {
      taskId: record.id,
      currentCount,
      maxPerTask: PHOTOS_EACH_TASK,
    });
  };
  const requireUpload = (s3Key: string) => {
    if (world.objects.get(s3Key)) return;
    throw new Refusal(409, "MEDIA_UPLOAD_MISSING", "Файл не загружен", { s3Key });
  };

  return [
    endpoint({
      method: "GET",
      path: "/tasks/:id/counterparty",
      answer: PublicProfileResponseSchema,
    }).handle(({ params, person }) => {
      const task = findTask(world, params.id);
      const { customer, performer } = task;
      if (person !== customer) {
        if (person !== performer) requireOpen(task, person);
        return publicProfile(world, customer, "customer", task.business);
      }
      if (performer) return publicProfile(world, performer, "performer");
      throw notFound("Исполнителя пока нет");
    }),
    endpoint({
      method: "GET",
      path: "/tasks/:id/messages",
      query: GetMessagesQuerySchema,
      answer: GetMessagesResponseSchema,
    }).handle(({ params, person, query: { before, limit } }) => {
      const older = taskOf(world, params.id, person)
        .messages.filter((message) => before === undefined || moment(message) < before)
        .sort((a, b) => moment(a).localeCompare(moment(b)));
      return { items: older.slice(-limit), hasMore: older.length > limit };
    }),
    endpoint({
      method: "GET",
      path: "/tasks/:id/messages/unread-count",
      answer: ChatUnreadCountResponseSchema,
    }).handle(({ params, person }) => ({
      count: taskOf(world, params.id, person).messages.filter(unreadBy(person)).length,
    })),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages/read",
      body: MarkReadRequestSchema,
      answer: MarkReadResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = taskOf(world, params.id, person);
      const reading = task.messages
        .filter(unreadBy(person))
        .filter(({ id }) => body.messageIds.includes(id));
      for (const message of reading) message.isRead = true;
      const messageIds = reading.map(({ id }) => id);
      if (reading.length > 0) {
        world.taskSockets.send(task.record.id, { type: "message_read", messageIds });
      }
      return { updated: reading.length };
    }),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages",
      body: SendTextMessageRequestSchema,
      answer: SendTextMessageResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = openChat(params.id, person);
      const antifraudMasked = mentionsPhone(body.body);
      const text = antifraudMasked ? "•••" : body.body;
      const content = { messageType: "text", body: text, antifraudMasked } as const;
      return { ...sent(addMessage(world, task, person, content, body)), antifraudMasked };
    }),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages/voice/presign",
      body: VoicePresignRequestSchema,
      answer: VoicePresignResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = openChat(params.id, person);
      const key = `chat/${task.record.id}/voice/${randomUUID()}`;
      const slot = world.objects.presign(key, body.mimeType, MAX_VOICE_BYTES);
      return { ...slot, maxBytes: MAX_VOICE_BYTES };
    }),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages/voice/finalize",
      body: VoiceFinalizeRequestSchema,
      answer: VoiceFinalizeResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = openChat(params.id, person);
      requireUpload(body.s3Key);
      const content = {
        messageType: "voice",
        mediaUrl: world.objects.url(body.s3Key),
        mediaDurationSeconds: body.durationSeconds,
        mediaMimeType: body.mimeType,
      } as const;
      return sent(addMessage(world, task, person, content, body));
    }),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages/photo/presign",
      body: PhotoPresignRequestSchema,
      answer: PhotoPresignResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = openChat(params.id, person);
      requirePhotosLeft(task);
      const slot = photoSlot(world, `chat/${task.record.id}/photo`, body.mimeType);
      return { ...slot, maxBytes: MAX_PHOTO_BYTES };
    }),
    endpoint({
      method: "POST",
      path: "/tasks/:id/messages/photo/finalize",
      body: PhotoFinalizeRequestSchema,
      answer: PhotoFinalizeResponseSchema,
    }).handle(({ params, person, body }) => {
      const task = openChat(params.id, person);
      requireUpload(body.s3Key);
      const mediaUrl = world.objects.url(body.s3Key);
      const content = {
        messageType: "photo",
        mediaUrl,
        mediaThumbUrl: mediaUrl,
        mediaMimeType: body.mimeType,
        mediaImageWidth: body.width,
        mediaImageHeight: body.height,
      } as const;
      return sent(addMessage(world, task, person, content, body));
    }),
  ];
}
