import { useSyncExternalStore } from "react";
import { Dialog } from "./Dialog";
import { dialogStore } from "./dialogStore";

/** Draws the current dialog. The application's root renders it once. */
export function AppDialogHost() {
  const request = useSyncExternalStore(
    dialogStore.subscribe,
    dialogStore.snapshot,
    dialogStore.snapshot,
  );
  return request ? <Dialog key={request.id} request={request} /> : null;
}
