import type { LegalDocType } from "@quorvel/contract/legal-documents";
import type { ObserverFeedTask } from "@quorvel/contract/observer";
import type { CustomerPaymentItem } from "@quorvel/contract/payments";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";

/*
 * The parameters of each route. Links can only pass text, so every id is a string. A screen that
 * several stacks list has the same name and parameters in all of them.
 */

type None = undefined;
type Task = { taskId: string };

export type CameraOverlay =
  "passport" | "face" | "selfie" | "documentPortrait" | "vehiclePortrait" | "vehicleLandscape";

export type SupportParams = {
  SupportList: None;
  SupportCreate:
    | {
        source?: string;
        contextLabelKey?: string;
        relatedTaskId?: string;
        relatedPayoutId?: string;
        relatedChargebackId?: string;
      }
    | undefined;
  SupportChat: { ticketId: string };
};

export type LegalParams = {
  LegalDocs: None;
  PolicyDoc: { docType: LegalDocType; title?: string; acceptable?: boolean; version?: string };
};

/** Screens that every mode lists. */
export type CommonParams = SupportParams &
  LegalParams & {
    Settings: None;
    Outbox: None;
    QuorvelScan: None;
    StaffNotifications: None;
    AboutQuorvel: None;
    AccountDelete: None;
    CameraCapture: { overlay: CameraOverlay; facing: "front" | "back" };
    /** In every mode, because the outbox shows a report that waits for a selfie in each of them. */
    IdentSelfieCheck: Task & { gate?: boolean; submitDeadlineAt?: string };
  };

/** Screens that the customer and the performer share. */
export type WorkingParams = {
  /** `localUri` is the document's copy on this device, where there is one. */
  Waybill: { document: { downloadUrl: string; localUri?: string | null }; title: string };
  ServiceActs: { taskId?: string } | undefined;
  BusinessDocument: { closingDocumentId?: string; uri?: string; title?: string };
  OperatorMeasures: None;
  IdentIntro: None;
  IdentPassport: None;
  IdentSelfie: None;
  IdentStatus: None;
  ChatTask: Task;
  CounterpartyProfile: Task;
};

export type AuthStackParams = LegalParams & {
  PhoneEntry: None;
  /** A link never brings a number; the screen then goes back to the phone entry. */
  Otp: { phone?: string } | undefined;
};

export type OnboardingStackParams = LegalParams & {
  Name: None;
  PdnConsent: None;
  Terms: None;
  ModeChoice: None;
};

export type ModeChoiceStackParams = LegalParams & { ModeChoice: None };

export type CustomerStackParams = CommonParams &
  WorkingParams & {
    Home: None;
    Notifications: None;
    Profile: None;
    ProfileStatus: None;
    Payments: None;
    PaymentDetail: { payment: CustomerPaymentItem };
    CustomerDocuments: { taskId?: string } | undefined;
    CustomerBusiness: { verifyRepresentative?: boolean } | undefined;
    BusinessIdentity: None;
    CustCreate: None;
    CustWaiting: Task;
    CustAccepted: Task;
    CustInProgress: Task;
    CustReview: Task;
    CustRate: Task;
    CustDone: Task;
    CustDisputeOpen: Task;
    CustDisputeView: Task;
    CustCards: None;
    CustCardAdd: None;
    MapAddrPicker:
      | {
          target?: string;
          routePointKey?: string;
          initialLat?: number;
          initialLng?: number;
          returnTo?: string;
        }
      | undefined;
  };

export type PerformerTabsParams = {
  Feed: None;
  Shifts: None;
  Wallet: None;
  Notifications: None;
  Profile: None;
};

export type PerformerStackParams = CommonParams &
  WorkingParams & {
    Tabs: { screen?: keyof PerformerTabsParams } | undefined;
    PerformerTaskDetail: Task;
    PerformerAccepted: Task;
    PerformerInProgress: Task;
    PerformerComplete: Task;
    PerformerDisputeRespond: Task;
    PerformerDone: Task;
    PerformerPayoutDetail: { payoutId: string };
    PerformerPayoutStatus: None;
    PerformerProfileStatus: None;
    PerformerCancellations: None;
    PerformerLimits: None;
    PerformerIpStatus: None;
    PerformerBecomeIpNpd: None;
    PerformerCargoAdmission: { subcategoryId: CargoSubcategory };
    PerformerDocumentUpload: { subcategoryId: CargoSubcategory; kind: PerformerDocumentKind };
    PerformerSettlementStatements: None;
    PerformerSelfEmployed: None;
    PerformerLknpdBind: None;
    PerformerBecomeSelfEmployed: None;
    SmzRegisterWebView: None;
    PerformerPayoutRequisites: None;
    PerformerSbpBankPicker: None;
    PerformerCategories: None;
    PerformerHomeLocation: None;
    PerformerProDeclare: { subcategoryId: string };
    PerformerProStatus: { subcategoryId: string };
  };

export type ObserverStackParams = CommonParams & {
  Feed: { zoneCode?: string } | undefined;
  Notifications: None;
  TaskDetail: { task: ObserverFeedTask; categoryName: string };
  ZoneStats: { zoneCode?: string } | undefined;
};

export type BlockedStackParams = SupportParams & { Blocked: None; OperatorMeasures: None };
export type WaitlistStackParams = { Waitlist: None };

/** Every route of every stack, for screens that several stacks list and for links. */
export type AppParams = AuthStackParams &
  OnboardingStackParams &
  CustomerStackParams &
  PerformerStackParams &
  ObserverStackParams &
  BlockedStackParams &
  WaitlistStackParams;

/*
 * The routes that any screen can open. To open others, a screen names its stack:
 * `useStack<CustomerStackParams>()`.
 */
declare global {
  namespace ReactNavigation {
    interface RootParamList extends CommonParams {}
  }
}
