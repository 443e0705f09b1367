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
  /** Adds a notification to the queue. One that comes again, after a reconnection, is ignored. */
  show(notification: BannerNotification): void {
    const { notificationId } = notification;
    if (notificationId && recentIds.includes(notificationId)) return;
    recentIds = [...recentIds, notificationId].slice(-REMEMBERED);
    useBanners.setState(({ queue }) => ({ queue: [...queue, notification] }));
  },

  /** Call it when the banner on screen has gone, so that the next one shows. */
  dismissed(): void {
    useBanners.setState(({ queue, dismissed }) => ({
      queue: queue.slice(1),
      dismissed: dismissed + 1,
    }));
  },

  /** For a sign-out: the next user must not see these notifications. */
  clear: (): void => useBanners.setState({ queue: [] }),
};

let chatOnScreen: string | null = null;

/** The chat that the user is looking at: the id of its task, or of its support ticket. */
export const activeChat = {
  get: (): string | null => chatOnScreen,
  set(id: string | null): void {
    chatOnScreen = id;
    // Drop this chat's waiting banners: the user sees the messages in the chat itself.
    useBanners.setState(({ queue }) => ({
      queue: queue.filter(
        ({ eventCode, context }, at) => at === 0 || shouldShowBanner(eventCode, context, id),
      ),
    }));
  },
};

/** False for news of the chat that is on screen: the user sees them there. */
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
