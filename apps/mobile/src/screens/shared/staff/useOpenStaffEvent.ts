import { ADMIN_CONSOLE_ORIGINS, type StaffFeedItem } from "@quorvel/contract/staff-notifications";
import { useState } from "react";
import { useMarkStaffEventRead } from "#/api/staffNotifications";
import { APP_CONTOUR } from "#/base/env";
import { openInOtherApp } from "#/platform/system/openLink";

const eventPages = `${ADMIN_CONSOLE_ORIGINS[APP_CONTOUR]}/notifications?event=`;

/** Opens an event's page in the console, and marks the event as read if that has worked. */
export function useOpenStaffEvent() {
  const { mutateAsync: markRead } = useMarkStaffEventRead();
  const [error, setError] = useState<string>();

  const open = async ({ id, adminUrl }: StaffFeedItem) => {
    setError(undefined);
    if (!adminUrl.startsWith(eventPages)) return setError("Некорректная ссылка на админку");
    try {
      await openInOtherApp(adminUrl);
      await markRead(id);
    } catch {
      setError("Не удалось открыть событие. Попробуйте ещё раз.");
    }
  };
  return { open, error };
}
