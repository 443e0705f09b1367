import type { DuplicateBriefPhotosResponse } from "@quorvel/contract/task-photos";
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import type { CustCreateDraft } from "../../create/draft";

type CopiedPhotos = DuplicateBriefPhotosResponse["items"];

const rubles = (kopecks: number): string => String(Math.round(kopecks / 100));

/** These begin empty: the date, what belongs to a route, and the form's own state. */
type NotCopied =
  | "selectedAddress"
  | "scheduledDate"
  | "scheduledTime"
  | "routePoints"
  | "declaredCargoValue"
  | `cargo${string}`
  | "useCredit"
  | "isOpen"
  | "_lastTouchedAt";

/** A draft of the same task for another time. It doesn't copy the route of a transport task. */
export function draftFromTask(
  task: TaskCustomerView,
  photos: CopiedPhotos,
): Omit<CustCreateDraft, NotCopied> {
  const { location, meetingPoint, hourlyRateKop } = task;
  return {
    category: task.category,
    subcategoryId: task.subcategoryId ?? undefined,
    title: task.title,
    description: task.description ?? "",
    addressInput: task.addressText,
    pinnedPoint: { lat: location.lat, lng: location.lng },
    pinAddress: task.addressText,
    addressDetails: task.addressDetails ?? "",
    meetingPoint: meetingPoint ? { lat: meetingPoint.lat, lng: meetingPoint.lng } : null,
    meetingPointNote: meetingPoint?.text ?? "",
    geoSource: "map_pin",
    estimatedHours: String(task.estimatedHours),
    pricePerformer: rubles(task.pricePerformerKop),
    hourlyRate: hourlyRateKop ? rubles(hourlyRateKop) : "",
    briefPhotos: photos.map(({ key }) => key),
    briefPhotoUris: Object.fromEntries(
      photos.map(({ key, presignedDownloadUrl }) => [key, presignedDownloadUrl]),
    ),
  };
}
