/*
 * Ties the paths of links to the routes they open, with one table for each stack. The tables are
 * merged into `routePaths`, while the performer's tabs stay apart in `tabPaths`. The keys of both
 * make up `LinkPath`, so a path added to a table becomes part of that type by itself.
 */
import type {
  AuthStackParams,
  CustomerStackParams,
  ObserverStackParams,
  OnboardingStackParams,
  PerformerStackParams,
  PerformerTabsParams,
} from "./params";

/*
 * The route that each link's path opens. A segment with a colon matches any text and becomes a
 * parameter. Each path is listed under one stack only, but works in every stack with that route.
 */
type Paths<Stack> = Record<string, keyof Stack>;

/**
 * `satisfies` checks that each value is a route of the stack but keeps the exact keys. An
 * annotation with `Paths` would widen them to `string`, and `LinkPath` would then accept any text.
 */
const auth = {
  "auth/phone": "PhoneEntry",
  "auth/otp": "Otp",
} satisfies Paths<AuthStackParams>;

const onboarding = {
  "onboard/name": "Name",
  "onboard/pdn": "PdnConsent",
  "onboard/terms": "Terms",
  "onboard/mode": "ModeChoice",
} satisfies Paths<OnboardingStackParams>;

/**
 * No two paths here match the same link: "tasks/create" has two segments, and those with `:taskId`
 * have three or more. Adding a bare "tasks/:taskId" would break this, as it also matches
 * "tasks/create". The name after a colon becomes the parameter's name, so renaming it changes what
 * the screen receives.
 */
const customer = {
  home: "Home",
  settings: "Settings",
  legal: "LegalDocs",
  "legal/:docType": "PolicyDoc",
  "tasks/create": "CustCreate",
  "tasks/:taskId/waiting": "CustWaiting",
  "tasks/:taskId/accepted": "CustAccepted",
  "tasks/:taskId/in-progress": "CustInProgress",
  "tasks/:taskId/review": "CustReview",
  "tasks/:taskId/rate": "CustRate",
  "tasks/:taskId/dispute/open": "CustDisputeOpen",
  "tasks/:taskId/dispute": "CustDisputeView",
  "profile/status": "ProfileStatus",
  "business-profile": "CustomerBusiness",
  "identity/status": "IdentStatus",
  "service-acts": "ServiceActs",
  cards: "CustCards",
  "cards/add": "CustCardAdd",
  "chat/task/:taskId": "ChatTask",
  "map/addr-picker": "MapAddrPicker",
  support: "SupportList",
  "support/new": "SupportCreate",
  "support/tickets/:ticketId": "SupportChat",
  notifications: "Notifications",
  "staff-notifications": "StaffNotifications",
  scan: "QuorvelScan",
} satisfies Paths<CustomerStackParams>;

/**
 * The prefix keeps these keys apart from the customer's once the tables are merged. Without it,
 * "profile/status" would stand for both `ProfileStatus` and `PerformerProfileStatus`, and the
 * later one would win.
 */
const performer = {
  "perf/service-acts": "ServiceActs",
  "perf/staff-notifications": "StaffNotifications",
  "perf/scan": "QuorvelScan",
  "perf/settings": "Settings",
  "perf/legal": "LegalDocs",
  "perf/legal/:docType": "PolicyDoc",
  "perf/profile/status": "PerformerProfileStatus",
  "perf/tasks/:taskId": "PerformerTaskDetail",
  "perf/tasks/:taskId/accepted": "PerformerAccepted",
  "perf/tasks/:taskId/in-progress": "PerformerInProgress",
  "perf/tasks/:taskId/complete": "PerformerComplete",
  "perf/tasks/:taskId/dispute": "PerformerDisputeRespond",
  "perf/tasks/:taskId/selfie-check": "IdentSelfieCheck",
  "perf/payouts/:payoutId": "PerformerPayoutDetail",
  "perf/identity/intro": "IdentIntro",
  "perf/identity/passport": "IdentPassport",
  "perf/identity/selfie": "IdentSelfie",
  "perf/identity/status": "IdentStatus",
  "perf/self-employed": "PerformerSelfEmployed",
  "perf/ip-status": "PerformerIpStatus",
  "perf/become-ip-npd": "PerformerBecomeIpNpd",
  "perf/documents/:subcategoryId/:kind": "PerformerDocumentUpload",
  "perf/cargo-admission/:subcategoryId": "PerformerCargoAdmission",
  "perf/support": "SupportList",
  "perf/support/new": "SupportCreate",
  "perf/support/tickets/:ticketId": "SupportChat",
} satisfies Paths<PerformerStackParams>;

/**
 * `Feed` and `Notifications` are routes of the stack here, but the same names are tabs in
 * `tabPaths`.
 */
const observer = {
  "observer/feed": "Feed",
  "observer/zone-stats": "ZoneStats",
  "observer/settings": "Settings",
  "observer/legal": "LegalDocs",
  "observer/legal/:docType": "PolicyDoc",
  "observer/support": "SupportList",
  "observer/support/new": "SupportCreate",
  "observer/support/tickets/:ticketId": "SupportChat",
  "observer/notifications": "Notifications",
  "observer/staff-notifications": "StaffNotifications",
  "observer/scan": "QuorvelScan",
} satisfies Paths<ObserverStackParams>;

/**
 * Holds route names, not paths, and is built from the table, so a step added there is covered too.
 * The link code asks it in order to open none of these screens.
 */
const onboardingSteps = new Set<string>(Object.values(onboarding));
export const isOnboardingStep = (route: string): boolean => onboardingSteps.has(route);

/**
 * A path that stood in two tables would silently take its route from the later one, so keys must
 * differ across all five.
 */
export const routePaths = { ...auth, ...onboarding, ...customer, ...performer, ...observer };

/** Paths of the performer's tabs, which all belong to one route. */
export const tabPaths = {
  "perf/feed": "Feed",
  "perf/shifts": "Shifts",
  "perf/wallet": "Wallet",
  "perf/events": "Notifications",
  "perf/profile": "Profile",
} satisfies Paths<PerformerTabsParams>;

/** A path as it stands here, with its values still to be filled in. */
export type LinkPath = keyof typeof routePaths | keyof typeof tabPaths;
