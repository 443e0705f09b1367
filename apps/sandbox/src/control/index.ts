import type { BusinessCalls } from "./business";
import type { CarrierCalls } from "./carriers";
import type { ChatCalls } from "./chat";
import type { DisputeCalls } from "./disputes";
import type { IdentityCalls } from "./identity";
import type { LineCalls } from "./line";
import type { MeasureCalls } from "./measures";
import type { NotificationCalls } from "./notifications";
import type { PaperCalls } from "./papers";
import type { PaymentCalls } from "./payments";
import type { PayoutCalls } from "./payouts";
import type { PeopleCalls } from "./people";
import type { PolicyCalls } from "./policies";
import type { SelfieCheckCalls } from "./selfieCheck";
import type { StaffNotificationCalls } from "./staffNotifications";
import type { SupportCalls } from "./support";
import type { TaskCalls } from "./tasks";
import type { TaxCalls } from "./taxes";

export type { ReceivedRequest } from "./line";

/**
 * Calls with which a test or a developer plays the rest of the world: network trouble, other
 * people, the marketplace's staff. `POST /__control/{name}` takes the call's argument as JSON and
 * answers JSON. Each subject has its own file with the calls' types and code.
 */
export type ControlCalls = BusinessCalls &
  CarrierCalls &
  ChatCalls &
  DisputeCalls &
  IdentityCalls &
  LineCalls &
  MeasureCalls &
  NotificationCalls &
  PaperCalls &
  PaymentCalls &
  PayoutCalls &
  PeopleCalls &
  PolicyCalls &
  SelfieCheckCalls &
  StaffNotificationCalls &
  SupportCalls &
  TaskCalls &
  TaxCalls;

export type Nothing = Record<string, never>;

type Arguments<Call extends (record: never) => unknown> =
  Parameters<Call> extends [infer Record] ? (Nothing extends Record ? [Record?] : [Record]) : [];

/** The same calls over HTTP, as tests make them. */
export type Control = {
  [Name in keyof ControlCalls]: (
    ...record: Arguments<ControlCalls[Name]>
  ) => Promise<ReturnType<ControlCalls[Name]>>;
};

/** The control calls of the sandbox at `url`, one method for each. */
export function controlOf(url: string): Control {
  const call = async (name: string, record: unknown = {}) => {
    const answer = await fetch(`${url}/__control/${name}`, {
      method: "POST",
      body: JSON.stringify(record),
    });
    const body = await answer.json();
    if (!answer.ok) throw new Error(`Control call ${name} failed: ${JSON.stringify(body)}`);
    return body;
  };
  return new Proxy({} as Control, {
    get: (_, name) =>
      // With a method "then", `await controlOf(url)` would treat this object as a promise.
      typeof name === "string" && name !== "then"
        ? (record?: unknown) => call(name, record)
        : undefined,
  });
}
