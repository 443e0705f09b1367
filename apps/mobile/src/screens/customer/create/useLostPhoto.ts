import { create } from "#/i18n/ru/mode/customer/create";
import { useRowsWithFailure } from "#/screens/shared/photos/formPhotos";
import { useCustCreateDraft, useTaskForm } from "./draft";
import type { Gate } from "./gates";

/**
 * Leads to a photo whose upload failed. The task can be published without it, but the customer
 * should know that before.
 */
export function useLostPhoto(routeMode: boolean): Gate | undefined {
  const rows = useRowsWithFailure(useTaskForm());
  const index = useCustCreateDraft(({ routePoints }) =>
    routePoints.findIndex(({ key }) => rows.includes(key)),
  );
  const message = create.photos_upload_error;
  if (!routeMode)
    return rows.includes("") ? { anchor: "title", place: "photos", message } : undefined;
  if (index < 0) return undefined;
  return {
    anchor: "route",
    place: `point-${index}-photos`,
    message: `Точка ${index + 1}: ${message}`,
  };
}
