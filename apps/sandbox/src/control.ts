import type {
  AuthResponse,
  MeResponse,
  NotificationCategory,
  NotificationPriority,
  RegisterPushTokenRequest,
  SelfieCheckReasonCode,
  TaskStatus,
} from "@quorvel/contract";
import type { Task, TaskRecord } from "./tasks/task";

/**
 * The rest of the world, played by a test or a curious person: trouble on the line, other people,
 * the marketplace's staff. `POST /__control/{name}` takes the record as JSON and answers JSON.
 */

export type Answer = {
  status: number;
  /** Text goes out as it is, anything else as JSON. */
  body?: unknown;
  contentType?: string;
  headers?: Record<string, string>;
};

/** Trouble for the next requests of a path. Without `drop` and `answer` they are only delayed. */
export type Intercept = {
  /** Any method when absent. */
  method?: string;
  /**
   * Below "/api/v1", or "/health", or "/objects/*" for uploads. ":name" stands for any one segment
   * ("/tasks/:id/start"), "*" at the end for all that follows.
   */
  path: string;
  /** How many requests it meets; 1 when absent. */
  times?: number;
  /** Passes before the answer, after the work was done. */
  delayMs?: number;
  /** No answer at all: the connection breaks before or after the work was done. */
  drop?: "before" | "after";
  /** This answer instead, and the work isn't done. */
  answer?: Answer;
};

export type ReceivedRequest = {
  at: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Null when no answer went out. */
  status: number | null;
};

export type UserEvent = {
  phone: string;
  eventCode: string;
  title?: string;
  body?: string;
  priority?: NotificationPriority;
  category?: NotificationCategory;
  /** The ids that the event is about: `taskId`, `payoutId`, `ticketId` … */
  context?: Record<string, unknown>;
};

export type PersonState = {
  me: MeResponse;
  pushTokens: RegisterPushTokenRequest[];
  accepted: Record<string, string>;
};

/** What the marketplace holds about a task. */
export type TaskState = Pick<
  Task,
  "record" | "route" | "facts" | "incidents" | "trail" | "messages" | "selfie"
>;

type Nothing = Record<string, never>;

export type ControlCalls = {
  /** Plans trouble for the next matching requests. */
  intercept: { takes: Intercept; gives: Nothing };
  /** Forgets the trouble that was planned and hasn't happened. */
  clearIntercepts: { takes: Nothing; gives: Nothing };
  /** Breaks every connection but the control interface and the preview's files. */
  goDown: { takes: Nothing; gives: Nothing };
  comeBack: { takes: Nothing; gives: Nothing };

  /** Everybody's access tokens, or one person's. Refresh tokens stay good. */
  expireAccessTokens: { takes: { phone?: string }; gives: Nothing };
  /** Everybody's sessions, or one person's: neither token is good any more. */
  endSessions: { takes: { phone?: string }; gives: Nothing };
  /** Signs in without a code, and makes the account when there is none. */
  signIn: { takes: { phone: string }; gives: AuthResponse & { me: MeResponse } };
  /** Changes any fields of an account, and makes it when there is none. */
  changePerson: {
    takes: { phone: string; me?: Partial<MeResponse>; storeDemo?: boolean };
    gives: PersonState;
  };
  person: { takes: { phone: string }; gives: PersonState };

  /** Raises a notification: it is listed, and sent over the socket and as a push. */
  sendEvent: { takes: UserEvent; gives: { notificationId: string } };
  /** Sends a push alone, to every device of a person or to one token. */
  sendPush: {
    takes: {
      phone?: string;
      token?: string;
      type?: "message" | "opened";
      data: Record<string, string>;
    };
    gives: { delivered: number };
  };
  /** Closes the open sockets of a person, of a task or of everybody. */
  closeSockets: {
    takes: { phone?: string; taskId?: string; code: number; reason?: string };
    gives: { closed: number };
  };

  /** Makes a task of a customer, in any status; with a route it is a cargo task. */
  addTask: {
    takes: {
      customer: string;
      performer?: string;
      status?: TaskStatus;
      fields?: Partial<TaskRecord>;
      withRoute?: boolean;
    };
    gives: { taskId: string };
  };
  /** Moves a task on as the other side would, with a new performer when one is given. */
  moveTask: { takes: { taskId: string; status: TaskStatus; performer?: string }; gives: Nothing };
  task: { takes: { taskId: string }; gives: TaskState };
  /** Demands a selfie of the performer; until it is sent the task can't be completed. */
  requestSelfie: { takes: { taskId: string; minutes?: number }; gives: Nothing };
  /** The reviewer's verdict on the selfie that was sent. */
  judgeSelfie: {
    takes: {
      taskId: string;
      verdict: "passed" | "retake_required" | "failed";
      reasonCode?: SelfieCheckReasonCode;
    };
    gives: Nothing;
  };
  /** Writes in a task's chat as one of its sides. */
  sendMessage: { takes: { taskId: string; phone: string; body: string }; gives: Nothing };
  /** Answers a support ticket as the staff would. */
  replyToTicket: { takes: { ticketId: string; text: string }; gives: Nothing };

  /** What came in since the start or the last `forgetRequests`, oldest first. */
  requests: {
    takes: { method?: string; path?: string };
    gives: { items: ReceivedRequest[] };
  };
  forgetRequests: { takes: Nothing; gives: Nothing };
  /** The sandbox's own answers that broke the contract. Must stay empty. */
  badAnswers: { takes: Nothing; gives: { items: string[] } };
};

export type ControlName = keyof ControlCalls;

export type Control = {
  [Name in ControlName]: (
    ...record: Nothing extends ControlCalls[Name]["takes"]
      ? [ControlCalls[Name]["takes"]?]
      : [ControlCalls[Name]["takes"]]
  ) => Promise<ControlCalls[Name]["gives"]>;
};

/** The control interface of the sandbox at `url`, a method a call. */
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
      // A promise-like look would make `await controlOf(url)` call "then".
      typeof name === "string" && name !== "then"
        ? (record?: unknown) => call(name, record)
        : undefined,
  });
}
