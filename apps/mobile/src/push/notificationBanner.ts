import { create } from "zustand";

export type BannerNotification = {
  notificationId: string;
  title: string;
  body: string;
  eventCode: string;
  /** The ids that the notification's link needs. */
  context: Record<string, unknown>;
};

/** The first one of the queue is on screen. */
type Banners = { queue: BannerNotification[]; dismissed: number };

export const useBanners = create<Banners>()(() => ({ queue: [], dismissed: 0 }));

const REMEMBERED = 200;
let recentIds: string[] = [];

export const notificationBanner = {
  /** Shows it when its turn comes. The same one again, as after a reconnection, is left out. */
  show(notification: BannerNotification): void {
    const { notificationId } = notification;
    if (notificationId && recentIds.includes(notificationId)) return;
    recentIds = [...recentIds, notificationId].slice(-REMEMBERED);
    useBanners.setState(({ queue }) => ({ queue: [...queue, notification] }));
  },

  /** The one on screen has gone; the next follows. */
  dismissed(): void {
    useBanners.setState(({ queue, dismissed }) => ({
      queue: queue.slice(1),
      dismissed: dismissed + 1,
    }));
  },

  /** What the user who has signed out was told is nobody else's business. */
  clear: (): void => useBanners.setState({ queue: [] }),
};

let chatOnScreen: string | null = null;

/** The chat that the user is looking at: the id of its task, or of its support ticket. */
export const activeChat = {
  get: (): string | null => chatOnScreen,
  set(id: string | null): void {
    chatOnScreen = id;
    // What still waits for its turn would come down over the very words that it tells of.
    useBanners.setState(({ queue }) => ({
      queue: queue.filter(
        ({ eventCode, context }, at) => at === 0 || shouldShowBanner(eventCode, context, id),
      ),
    }));
  },
};

/** What is told of a chat is seen in the chat itself while it is on screen. */
export function shouldShowBanner(
  eventCode: string,
  { taskId, ticketId }: Record<string, unknown>,
  chatId: string | null,
): boolean {
  if (chatId === null) return true;
  switch (eventCode) {
    case "chat_message":
      return taskId !== chatId;
    case "support_admin_replied":
    case "support_ticket_status_changed":
      return ticketId !== chatId;
    default:
      return true;
  }
}
