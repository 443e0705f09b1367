/*
 * Picks out of cached query data the addresses of the pictures and voices worth keeping on the
 * device. `mediaOf` chooses the reader by query key, and the prefetch calls the two readers
 * directly.
 */
import type { GetMessagesResponse } from "@quorvel/contract/chat";
import type { InfiniteData, QueryKey } from "@tanstack/react-query";
import { taskDetailsRoot } from "#/api/keys";

/* The photos and voices that a screen shows of cached data. */

const CHAT_MEDIA_LIMIT = 40;

type TaskPhotos = { task: { briefPhotosUrls?: string[]; completionPhotosUrls?: string[] } };

export const taskMedia = ({ task }: TaskPhotos): string[] => [
  ...(task.briefPhotosUrls ?? []),
  ...(task.completionPhotosUrls ?? []),
];

/** Voices and small pictures first: they are what a chat shows. */
export function chatMedia({ pages }: InfiniteData<GetMessagesResponse>): string[] {
  const shown: (string | null)[] = [];
  const large: (string | null)[] = [];
  for (const message of pages.flatMap(({ items }) => items)) {
    if (message.messageType === "voice") shown.push(message.mediaUrl);
    if (message.messageType !== "photo") continue;
    shown.push(message.mediaThumbUrl);
    large.push(message.mediaUrl);
  }
  // Nulls go before the cut, so they take no place. With 30 entries in `shown` and 20 in `large`,
  // the first 10 large photos still fit.
  return [...shown, ...large].filter((address) => address !== null).slice(0, CHAT_MEDIA_LIMIT);
}

export function mediaOf([domain, kind]: QueryKey, data: unknown): string[] {
  // The casts rest on the key alone: data of another shape under these keys would throw here.
  if (domain === "messages") return chatMedia(data as InfiniteData<GetMessagesResponse>);
  return domain === taskDetailsRoot[0] && kind === taskDetailsRoot[1]
    ? taskMedia(data as TaskPhotos)
    : [];
}
