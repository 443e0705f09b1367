import { useSyncExternalStore } from "react";
import { Dialog } from "./Dialog";
import { dialogStore } from "./dialogStore";

/** Draws the dialog whose turn it is. Stands once at the application's root. */
export function AppDialogHost() {
  const request = useSyncExternalStore(
    dialogStore.subscribe,
    dialogStore.snapshot,
    dialogStore.snapshot,
  );
  return request ? <Dialog key={request.id} request={request} /> : null;
}
