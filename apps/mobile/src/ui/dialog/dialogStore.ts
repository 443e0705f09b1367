import { Listeners } from "#/base/listeners";
import { common } from "#/i18n/ru/common";
import type { ButtonVariant } from "../kit/Button";

export type AppDialogButton = {
  text?: string;
  /** Runs once the dialog has left the screen: it may navigate or raise the next dialog. */
  onPress?: () => void;
  style?: "cancel" | "destructive";
  /** Overrides the look that follows from `style`. */
  variant?: ButtonVariant;
};

export type AppDialogOptions = {
  /** The backdrop and the back key close the dialog, too. */
  cancelable?: boolean;
  /** Runs after the backdrop or the back key has closed the dialog, not after a button. */
  onDismiss?: () => void;
};

export type AppDialogRequest = {
  id: number;
  title: string;
  message?: string | undefined;
  buttons: readonly AppDialogButton[];
  options?: AppDialogOptions | undefined;
};

let current: AppDialogRequest | undefined;
const waiting: AppDialogRequest[] = [];
const changes = new Listeners("dialog");
const departures = new Listeners("dialog");
let lastId = 0;

function show(request: AppDialogRequest | undefined): void {
  current = request;
  changes.tell();
}

export const dialogStore = {
  snapshot: (): AppDialogRequest | undefined => current,
  subscribe: changes.add,
  onDeparture: departures.add,

  /** Called when a dialog has closed: the next one that waits appears. */
  finish(request: AppDialogRequest): void {
    if (request === current) show(waiting.shift());
  },
};

export const AppDialog = {
  /** Shows a dialog, after those that were raised before it. */
  alert(
    title: string,
    message?: string,
    buttons: readonly AppDialogButton[] = [],
    options?: AppDialogOptions,
  ): void {
    lastId += 1;
    const request: AppDialogRequest = {
      id: lastId,
      title,
      message,
      buttons: buttons.length > 0 ? buttons : [{ text: common.ok }],
      options,
    };
    if (current) waiting.push(request);
    else show(request);
  },

  /**
   * Call it when another screen replaces the one below the dialog, as after a tap on a
   * notification. The old screen's question would seem to be about the new one, so it is cancelled.
   * A dialog that only tells something stays.
   */
  depart: departures.tell,
};
