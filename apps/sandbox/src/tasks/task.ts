import { randomUUID } from "node:crypto";
import type {
  CargoFactView,
  CargoVehicleChoice,
  CustomerFiscalReceipt,
  CustomerPartySnapshot,
  ErrorCode,
  GpsTrailPoint,
  Message,
  RoutePointView,
  SelfieCheckReasonCode,
  StoredCargoTaskDetails,
  TaskCustomerView,
  TaskIncidentResponse,
  TaskStatus,
} from "@quorvel/contract";
import { pricesOf } from "../money";
import type { Act } from "../papers/acts";
import type { Person } from "../people/person";
import type { Bargain } from "./offers";
import type { Payout } from "./payouts";
import type { Question } from "./questions";
import { planSearch } from "./search";

/** The task's own fields. `Task` has the people who take part. */
export type TaskRecord = Omit<TaskCustomerView, "performer">;

type SelfieCheck = {
  id: string;
  /** "awaiting" until the performer sends a picture, then "pending" until the verdict. */
  status: "awaiting" | "pending" | "passed" | "retake_required" | "failed";
  deadlineAt: string;
  reasonCode: SelfieCheckReasonCode | null;
};

export type Leaving = Extract<ErrorCode, "TASK_CANCELLED_BY_YOU" | "TASK_REMOVED_SELFIE_FAILED">;

export type BusinessParty = Exclude<CustomerPartySnapshot, { kind: "individual" }>;

export type Task = {
  record: TaskRecord;
  /** When the status last changed. */
  updatedAt: string;
  customer: Person;
  /** The business in whose name it was ordered. */
  business: BusinessParty | null;
  performer: Person | null;
  /** The carrier's vehicle for a cargo task. */
  vehicle: CargoVehicleChoice | null;
  /** Former performers, who can't take the task again, with the error code that they get. */
  leavers: Map<Person, Leaving>;
  /** The performers who have been notified about the task. */
  told: Set<Person>;
  cargo: StoredCargoTaskDetails | null;
  /** The cargo's value as the customer declared it, in rubles. */
  declaredValue: number | null;
  /** Whether the carrier sees the customer's phone number for an emergency. */
  isPhoneShared: boolean;
  route: RoutePointView[];
  facts: CargoFactView[];
  incidents: TaskIncidentResponse["incidents"];
  trail: GpsTrailPoint[];
  messages: Message[];
  /** Message ids by the id that the sending device gave. */
  sentMessages: Map<string, string>;
  selfie: SelfieCheck | null;
  questions: Question[];
  bargain: Bargain;
  payout: Payout | null;
  act: Act | null;
  /** The cash register's receipts for payments and refunds. */
  receipts: CustomerFiscalReceipt[];
};

const HOUR_MS = 60 * 60_000;

/** The statuses of a task without trouble, and the time field that each of them sets. */
const STAGES: [TaskStatus, keyof TaskRecord | null][] = [
  ["published", "publishedAt"],
  ["accepted", "acceptedAt"],
  ["in_progress", "startedAt"],
  ["pending_review", "completedAt"],
  ["confirming", null],
  ["completed", null],
  ["paid_out", "paidOutAt"],
];
const ENDS: Partial<Record<TaskStatus, keyof TaskRecord>> = {
  refunded: "refundedAt",
  cancelled_by_customer: "cancelledAt",
  cancelled_by_performer: "cancelledAt",
  expired: "expiredAt",
};

/** Sets a task's status. Also sets the time fields of earlier statuses, and clears later ones. */
export function setStatus(task: Task, status: TaskStatus) {
  const { record } = task;
  const at = new Date().toISOString();
  task.updatedAt = at;
  const write = (moment: keyof TaskRecord | null | undefined, value: string | null) => {
    if (moment) Object.assign(record, { [moment]: value && (record[moment] ?? value) });
  };
  const reached = STAGES.findIndex(([stage]) => stage === status);
  if (reached >= 0) {
    STAGES.forEach(([, moment], stage) => {
      write(moment, stage <= reached ? at : null);
    });
  }
  write(ENDS[status], at);
  if (status === "pending_review") {
    record.autoConfirmAt = new Date(Date.now() + 24 * HOUR_MS).toISOString();
  }
  record.status = status;
  planSearch(record);
}

export type NewTask = {
  customer: Person;
  business?: BusinessParty | null;
  performer?: Person | null;
  status?: TaskStatus;
  fields?: Partial<TaskRecord>;
  route?: RoutePointView[];
  cargo?: StoredCargoTaskDetails;
  declaredValue?: number | null;
  isPhoneShared?: boolean;
};

export function newTask({
  customer,
  business = null,
  performer = null,
  status,
  fields,
  ...more
}: NewTask): Task {
  const start = new Date(Date.now() + 2 * HOUR_MS).toISOString();
  const task: Task = {
    record: {
      id: randomUUID(),
      status: "published",
      category: "OTHER",
      subcategoryId: null,
      title: "Помочь по дому",
      description: null,
      addressText: "Тверь, ул. Советская, 14",
      addressDetails: null,
      location: { lat: 56.8587, lng: 35.9176 },
      scheduledDate: start.slice(0, 10),
      scheduledTime: start.slice(11, 16),
      estimatedHours: 2,
      ...pricesOf(fields?.pricePerformerKop ?? 150_000),
      paymentStatus: "authorized",
      briefPhotos: [],
      briefPhotosUrls: [],
      completionPhotos: [],
      completionPhotosUrls: [],
      completionComment: null,
      completionPhotosRequiredMin: 1,
      createdAt: new Date().toISOString(),
      publishedAt: null,
      acceptedAt: null,
      startedAt: null,
      completedAt: null,
      autoConfirmAt: null,
      paidOutAt: null,
      refundedAt: null,
      cancelledAt: null,
      expiredAt: null,
      escalationStep: 0,
      nextEscalationAt: null,
      nextEscalationRadiusM: null,
      nextEscalationKind: null,
      customerReplacementsUsed: 0,
      wasCancelledByPerformer: false,
      inProgressStuckLevel: 0,
      canAbortViaDispute: false,
      abortAvailableAt: null,
      abortComplaintReasonCode: null,
      dispute: null,
      review: null,
      ...(business && { customerPartyKind: business.kind }),
      ...fields,
    },
    updatedAt: "",
    customer,
    performer,
    business,
    vehicle: null,
    leavers: new Map(),
    told: new Set(),
    cargo: null,
    declaredValue: null,
    isPhoneShared: false,
    route: [],
    facts: [],
    incidents: [],
    trail: [],
    messages: [],
    sentMessages: new Map(),
    selfie: null,
    questions: [],
    bargain: { offer: null, outcome: null, proposers: new Set() },
    payout: null,
    act: null,
    receipts: [],
    ...more,
  };
  setStatus(task, status ?? (performer ? "accepted" : "published"));
  return task;
}
