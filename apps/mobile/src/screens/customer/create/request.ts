import { CargoTaskDetailsSchema } from "@quorvel/contract/cargo";
import type { CreateTaskRequestSchema } from "@quorvel/contract/task-create";
import type { Written } from "#/api/request/requests";
import { addressLineForSubmit } from "#/screens/shared/task/address";
import { declaredValue } from "./cargo";
import type { TaskForm } from "./form";
import { taskPoint } from "./place";
import { toRouteInput } from "./route/routeInput";
import { localMoment, routeScheduleOn, toUtc } from "./schedule";

export type TaskRequest = Written<typeof CreateTaskRequestSchema>;

const MAX_TITLE = 60;

type Answers = {
  /** The carrier may see the customer's number in an emergency. */
  emergencyContactConsent: boolean;
  /** The credit is used if the customer has chosen that in the draft. */
  creditId: string | undefined;
};

/** The task as it is sent. Call this only when the form has no gates. */
export function taskRequest(form: TaskForm, answers: Answers): TaskRequest {
  const { draft, kind, party, price } = form;
  const { selectedAddress, pinnedPoint } = draft;
  const location = taskPoint(draft);
  if (!location) throw new Error("The task has no place");
  const address = addressLineForSubmit({
    selectedAddressValue: selectedAddress?.value,
    typedAddress: draft.addressInput,
    point: location,
  });
  return {
    category: draft.category,
    customerPartyKind: party.kind,
    subcategoryId: draft.subcategoryId,
    address,
    location,
    ...(kind.routeMode ? cargoTask(form, { location, address }, answers) : ordinaryTask(form)),
    ...(kind.meetingPoints && meeting(draft)),
    pricePerformer: Math.round(price.price),
    ...(kind.hourly && { hourlyRate: Math.round(price.rate) }),
    replacementCreditId: draft.useCredit ? answers.creditId : undefined,
    addressComponents: selectedAddress?.components,
    geoResolutionSource: pinnedPoint ? "map_pin" : draft.geoSource,
  };
}

function ordinaryTask({ draft, date, price }: TaskForm) {
  return {
    title: draft.title.trim(),
    description: draft.description.trim() || undefined,
    briefPhotos: draft.briefPhotos,
    addressDetails: draft.addressDetails.trim() || undefined,
    ...toUtc(localMoment(date, draft.scheduledTime)),
    estimatedHours: price.hours,
  };
}

type Start = Pick<TaskRequest, "location" | "address">;

/** The cargo is described in the route's points. The title is that of the subcategory. */
function cargoTask(form: TaskForm, { location, address }: Start, answers: Answers) {
  const { draft, kind, date, cargo, routeSchedule } = form;
  if (!routeSchedule) throw new Error("The route has no schedule");
  return {
    title: (kind.subcategory?.name ?? "Перевозка груза").slice(0, MAX_TITLE),
    routeSchedule: routeScheduleOn(date),
    scheduledDate: routeSchedule.scheduledDate,
    scheduledTime: routeSchedule.scheduledTime,
    estimatedHours: routeSchedule.estimatedHours,
    route: toRouteInput(draft.routePoints, { point: location, address, addressDetails: "" }),
    cargo: CargoTaskDetailsSchema.parse(cargo),
    emergencyContactConsent: answers.emergencyContactConsent,
    declaredCargoValue: declaredValue(draft.declaredCargoValue),
  };
}

function meeting({ meetingPoint, meetingPointNote }: TaskForm["draft"]) {
  const text = meetingPointNote.trim();
  return meetingPoint && { meetingPoint: { ...meetingPoint, ...(text && { text }) } };
}
