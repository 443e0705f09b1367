import type { NotificationCategory } from "@quorvel/contract/notifications";
import type { ObserverFeedQuery } from "@quorvel/contract/observer";
import type { PricingPreviewRequest } from "@quorvel/contract/pricing";
import type {
  TasksHistoryOutcome,
  TasksHistoryPeriod,
  TasksMyActiveQuery,
} from "@quorvel/contract/task-lists";

/*
 * The names under which server data is cached. A key reaches every entry that begins with it, so a
 * root refreshes a whole family.
 */

// Tasks

export const taskDetailsRoot = ["tasks", "detail"] as const;
/** Reaches the customer's and the performer's view of the task. */
export const taskKey = (taskId: string) => [...taskDetailsRoot, taskId] as const;

export type MyTasksFilters = { outcome?: TasksHistoryOutcome; period?: TasksHistoryPeriod };

/** Every list of the user's own tasks, whatever its role, filter and period. */
export const myTasksRoot = ["tasks", "my-active"] as const;
export const myTasksKey = (
  filter: TasksMyActiveQuery["filter"],
  role: TasksMyActiveQuery["role"],
  { outcome = "all", period = "all" }: MyTasksFilters = {},
) => [...myTasksRoot, role, filter, outcome, period] as const;

/** Also reaches the full route, which only the task's parties may read. */
export const taskRouteKey = (taskId: string) => ["tasks", taskId, "route"] as const;
export const taskFullRouteKey = (taskId: string) => [...taskRouteKey(taskId), "party"] as const;
export const taskWaybillKey = (taskId: string) => ["tasks", "waybill", taskId] as const;
export const taskIncidentKey = (taskId: string) => ["tasks", "incident", taskId] as const;

export const taskQuestionsRoot = ["tasks", "questions"] as const;
export const taskQuestionsKey = (taskId: string) => [...taskQuestionsRoot, taskId] as const;
export const taskPriceOffersRoot = ["tasks", "price-offer"] as const;
export const taskPriceOfferKey = (taskId: string) => [...taskPriceOffersRoot, taskId] as const;

/** The server fills in missing values: without a centre it searches near the performer's home. */
export type FeedSearch = {
  /** The centre of the search. */
  lat?: number;
  lng?: number;
  radiusM?: number;
  /** Distances are measured from here. */
  originLat?: number;
  originLng?: number;
  category?: string;
};

export const taskFeedRoot = ["tasks", "feed"] as const;
export const nearbyTasksKey = (search: FeedSearch) => [...taskFeedRoot, search] as const;

export const performersNearbyRoot = ["tasks", "nearby"] as const;
export const performersNearbyKey = (taskId = "none") => [...performersNearbyRoot, taskId] as const;
export const performerLocationRoot = ["tasks", "performer-location"] as const;
export const performerLocationKey = (taskId = "none") =>
  [...performerLocationRoot, taskId] as const;
export const performersAvailableKey = ["performers-available"] as const;

// Chat and support

export const messagesKey = (taskId: string) => ["messages", "list", taskId] as const;
export const counterpartyKey = (taskId: string) => ["tasks", taskId, "counterparty"] as const;
export const unreadCountKey = (taskId: string) => ["messages", "unread-count", taskId] as const;

export const supportTicketsRoot = ["support", "tickets"] as const;
export const supportTicketsKey = (filter: "active" | "history") =>
  [...supportTicketsRoot, filter] as const;
export const supportTicketKey = (ticketId: string) => ["support", "ticket", ticketId] as const;
export const supportUnreadCountKey = ["support", "unread-count"] as const;
export const supportByTaskRoot = ["support", "by-task"] as const;
export const supportByTaskKey = (taskId: string) => [...supportByTaskRoot, taskId] as const;

// Profile

export const customerStatsKey = ["customer", "stats"] as const;
export const performerStatsKey = ["performer", "stats"] as const;
export const operatorMeasuresKey = ["operator-measures", "me"] as const;

// Identity and business

export const identityStatusKey = ["identity", "status"] as const;
export const serviceActsKey = ["service-acts"] as const;
export const businessProfileKey = ["customer-business-profile"] as const;
export const businessIdentityKey = ["customer-business-identity"] as const;
export const businessEmailKey = ["customer-business-email"] as const;
export const businessConfigKey = ["business-customers-config"] as const;

// Performer

export const performerDocumentsKey = ["users", "me", "performer", "documents"] as const;
const cargoVehicleRoot = ["performer", "cargo-vehicle"] as const;
export const cargoVehicleKey = (subcategoryId: string) =>
  [...cargoVehicleRoot, subcategoryId] as const;
export const subcategoryAccessKey = ["subcategory-access", "me"] as const;
/** All data that a review of a carrier's documents or admission may change. */
export const cargoReviewKeys = [
  performerDocumentsKey,
  cargoVehicleRoot,
  subcategoryAccessKey,
] as const;
export const performerIpStatusKey = ["users", "me", "performer", "ip-status"] as const;
export const performerWorkModeKey = ["performer", "work-mode"] as const;
export const lknpdBindingStatusKey = ["lknpd-binding", "status"] as const;
export const myLimitsKey = () => ["users", "me", "limits"] as const;

// Money

export const cardsKey = ["cards", "list"] as const;
export const holdPolicyKey = ["users", "me", "hold-policy"] as const;
export const activePayoutsKey = ["payouts", "active"] as const;
export const payoutHistoryRoot = ["payouts", "history"] as const;
export const payoutHistoryKey = (limit?: number) => [...payoutHistoryRoot, limit ?? null] as const;
export const payoutDetailsRoot = ["payouts", "detail"] as const;
export const payoutDetailKey = (payoutId: string) => [...payoutDetailsRoot, payoutId] as const;
/** The tax service's receipt for a payout. */
export const npdReceiptKey = (payoutId: string) => ["npd-receipt", payoutId] as const;
export const sbpBanksKey = ["payouts", "sbp-banks"] as const;
export const settlementStatementsKey = ["settlement-statements"] as const;
export const payoutStatusKey = ["payout-status"] as const;
export const myCancellationsRoot = ["users", "me", "cancellations"] as const;
export const myCancellationsKey = (limit?: number) =>
  [...myCancellationsRoot, limit ?? null] as const;
export const replacementCreditsKey = ["replacement-credits", "list"] as const;

export const customerPaymentsKey = (period: string, status: string) =>
  ["customer", "payments", period, status] as const;
export const customerFiscalReceiptsKey = (
  taskId: string | undefined,
  kind: string,
  period: string,
) => ["customer-fiscal-receipts", taskId ?? null, kind, period] as const;
export const customerNpdReceiptsKey = (taskId: string | undefined, period: string) =>
  ["customer-npd-receipts", taskId ?? null, period] as const;
export const customerClosingDocumentsKey = ["customer-closing-documents"] as const;

// Places and prices

export const addressSuggestionsKey = (text: string) => ["addresses", "suggest", text] as const;
export const serviceAreaKey = (lat: number | null, lng: number | null) =>
  ["addresses", "service-area", lat, lng] as const;
export const pricingPreviewKey = (body: PricingPreviewRequest | null) =>
  ["pricing", "preview", body] as const;

// Observer

export const observerZonesKey = () => ["observer", "zones"] as const;
export const observerFeedKey = ({ zoneCode, bbox, category }: ObserverFeedQuery) =>
  ["observer", "feed", zoneCode, bbox, category ?? null] as const;
export const observerZoneStatsKey = (zoneCode: string) =>
  ["observer", "zone-stats", zoneCode] as const;

// The rest

export const categoriesKey = (city: string) => ["categories", "active", city] as const;
export const APP_FEATURES_KEY = ["app-features"] as const;
export const currentPoliciesKey = ["policies", "current-all"] as const;
export const legalDocumentKey = (docType: string) => ["policies", docType, "current"] as const;
export const legalDocumentVersionKey = (docType: string, version = "none") =>
  ["policies", docType, "version", version] as const;
export const legalDocumentVersionsKey = (docType: string) =>
  ["policies", docType, "versions"] as const;
export const notificationsRoot = ["notifications"] as const;
export const notificationsUnreadKey = [...notificationsRoot, "unread-count"] as const;
export const notificationsListKey = (category?: NotificationCategory) =>
  [...notificationsRoot, "list", category ?? null] as const;
export const staffFeedRoot = ["staff-feed"] as const;
export const staffFeedKey = (userId = "none") => [...staffFeedRoot, userId] as const;
export const staffBindingRoot = ["staff-binding"] as const;
export const staffBindingKey = (userId = "none") => [...staffBindingRoot, userId] as const;
