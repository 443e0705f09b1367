import type {
  TasksHistoryOutcome,
  TasksHistoryPeriod,
  TasksMyActiveFilter,
  TasksMyActiveRole,
} from "@quorvel/contract/task-lists";

/*
 * The names of cached server data. An invalidation reaches every entry whose key begins with the
 * one given, element by element, so the constants here also stand for whole families.
 */

// Tasks

export type TaskListFilters = { outcome?: TasksHistoryOutcome; period?: TasksHistoryPeriod };

export const taskDetailsKey = ["tasks", "detail"] as const;
/** Both views of a task: the customer's and the performer's. */
export const taskKey = (taskId: string) => [...taskDetailsKey, taskId] as const;

export const taskListsKey = ["tasks", "my-active"] as const;
export const myTasksKey = (
  filter: TasksMyActiveFilter,
  role: TasksMyActiveRole,
  { outcome = "all", period = "all" }: TaskListFilters = {},
) => [...taskListsKey, role, filter, outcome, period] as const;

export const taskFeedKey = ["tasks", "feed"] as const;

export const performerLocationsKey = ["tasks", "performer-location"] as const;
export const performerLocationKey = (taskId: string) => [...performerLocationsKey, taskId] as const;

export const performersNearbyRootKey = ["tasks", "nearby"] as const;
export const performersNearbyKey = (taskId: string) =>
  [...performersNearbyRootKey, taskId] as const;

export const performersAvailableKey = ["performers-available"] as const;

export const taskIncidentKey = (taskId: string) => ["tasks", "incident", taskId] as const;

/** The route in both its forms: as the viewer may see it, and in full. */
export const taskRouteKey = (taskId: string) => ["tasks", taskId, "route"] as const;
export const taskWaybillKey = (taskId: string) => ["tasks", "waybill", taskId] as const;

export const questionsKey = ["tasks", "questions"] as const;
export const taskQuestionsKey = (taskId: string) => [...questionsKey, taskId] as const;

export const priceOffersKey = ["tasks", "price-offer"] as const;
export const taskPriceOfferKey = (taskId: string) => [...priceOffersKey, taskId] as const;

// Messages

export const messagesKey = (taskId: string) => ["messages", "list", taskId] as const;
export const unreadCountKey = (taskId: string) => ["messages", "unread-count", taskId] as const;

export const supportTicketListsKey = ["support", "tickets"] as const;
export const supportTicketsKey = (filter: "active" | "history") =>
  [...supportTicketListsKey, filter] as const;
export const supportTicketKey = (ticketId: string) => ["support", "ticket", ticketId] as const;
export const supportUnreadCountKey = ["support", "unread-count"] as const;
export const supportByTaskRootKey = ["support", "by-task"] as const;
export const supportByTaskKey = (taskId: string) => [...supportByTaskRootKey, taskId] as const;

export const notificationsKey = ["notifications"] as const;
export const staffFeedKey = ["staff-feed"] as const;
export const staffBindingKey = ["staff-binding"] as const;

// Who the user is, and for whom they act

export const identityStatusKey = ["identity", "status"] as const;
export const businessConfigKey = ["business-customers-config"] as const;
export const businessProfileKey = ["customer-business-profile"] as const;
export const businessEmailKey = ["customer-business-email"] as const;
export const businessIdentityKey = ["customer-business-identity"] as const;
export const serviceActsKey = ["service-acts"] as const;

// The performer's account

export const performerDocumentsKey = ["users", "me", "performer", "documents"] as const;
export const cargoVehicleKey = ["performer", "cargo-vehicle"] as const;
export const subcategoryAccessKey = ["subcategory-access", "me"] as const;
/** What a review of documents or of the admission to cargo work changes. */
export const cargoReviewKeys = [
  performerDocumentsKey,
  cargoVehicleKey,
  subcategoryAccessKey,
] as const;
export const performerIpStatusKey = ["users", "me", "performer", "ip-status"] as const;
export const performerWorkModeKey = ["performer", "work-mode"] as const;
export const myLimitsKey = () => ["users", "me", "limits"] as const;

// Money

export const holdPolicyKey = ["users", "me", "hold-policy"] as const;
export const payoutStatusKey = ["payout-status"] as const;
export const activePayoutsKey = ["payouts", "active"] as const;
export const payoutHistoriesKey = ["payouts", "history"] as const;
/** One entry for each page size: a missing one reaches no other, see `payoutHistoriesKey`. */
export const payoutHistoryKey = (limit?: number) => [...payoutHistoriesKey, limit ?? null] as const;
export const payoutDetailKey = (payoutId: string) => ["payouts", "detail", payoutId] as const;
export const cancellationsKey = ["users", "me", "cancellations"] as const;
export const myCancellationsKey = (limit?: number) => [...cancellationsKey, limit ?? null] as const;
export const replacementCreditsKey = ["replacement-credits", "list"] as const;

export const categoriesKey = (city: string) => ["categories", "active", city] as const;
