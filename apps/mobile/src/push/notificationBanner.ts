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

/** The task whose chat the user is looking at. */
export const activeChat = {
  get: (): string | null => chatOnScreen,
  set: (taskId: string | null): void => {
    chatOnScreen = taskId;
  },
};

export const shouldShowBanner = (
  eventCode: string,
  payload: Record<string, unknown>,
  taskId: string | null,
): boolean => eventCode !== "chat_message" || taskId === null || payload.taskId !== taskId;
