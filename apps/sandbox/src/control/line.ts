import { pathMatches } from "../http/traffic";
import type { World } from "../world";
import type { Nothing } from ".";

export type Answer = {
  status: number;
  /** Text goes out as it is, anything else as JSON. */
  body?: unknown;
  contentType?: string;
  headers?: Record<string, string>;
};

/** Trouble for the next requests to a path. Without `drop` and `answer` they are only delayed. */
export type Intercept = {
  /** Any method when absent. */
  method?: string;
  /**
   * Below "/api/v1", or "/health", or "/objects/*" for uploads. ":name" stands for any one segment
   * ("/tasks/:id/start"), "*" at the end for all that follows.
   */
  path: string;
  /** How many requests it affects; 1 when absent. */
  times?: number;
  /** The delay of the answer. The request itself is carried out at once. */
  delayMs?: number;
  /** Holds the answer back until `letGo` is called. */
  held?: boolean;
  /** Breaks the connection before or after the request is carried out. There is no answer. */
  drop?: "before" | "after";
  /** Sends this answer instead of carrying out the request. */
  answer?: Answer;
  /** Carries out the request as well, although `answer` is sent. */
  isDone?: boolean;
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

/** Network trouble, and the requests that came in. */
export type LineCalls = {
  /** Plans trouble for the next matching requests. */
  intercept(rule: Intercept): Nothing;
  /** Sends the held answers. Rules with `held` that still wait for a request no longer hold it. */
  letGo(): Nothing;
  /** Removes planned trouble that hasn't happened yet. */
  clearIntercepts(): Nothing;
  /** Breaks every connection but the control interface and the preview's files. */
  goDown(): Nothing;
  comeBack(): Nothing;
  /** Closes the open sockets of a person, of a task or of everybody. */
  closeSockets(which: { phone?: string; taskId?: string; code: number; reason?: string }): {
    closed: number;
  };
  /** The requests since the start or the last `forgetRequests`, oldest first. */
  requests(which: { method?: string; path?: string }): { items: ReceivedRequest[] };
  forgetRequests(): Nothing;
  /** The sandbox's own answers that broke the contract. Must stay empty. */
  badAnswers(): { items: string[] };
};

export const lineCalls = (world: World): LineCalls => ({
  intercept(rule) {
    world.traffic.plan(rule);
    return {};
  },
  letGo() {
    world.traffic.letGo();
    return {};
  },
  clearIntercepts() {
    world.traffic.intercepts = [];
    return {};
  },
  goDown() {
    world.traffic.down = true;
    world.userSockets.terminate();
    world.taskSockets.terminate();
    return {};
  },
  comeBack() {
    world.traffic.down = false;
    return {};
  },
  closeSockets({ phone, taskId, code, reason }) {
    const userId = phone === undefined ? undefined : world.people.known(phone).me.id;
    const fits = { ...(taskId && { key: taskId }), ...(userId && { userId }) };
    const ofUsers = taskId ? 0 : world.userSockets.close(fits, code, reason);
    return { closed: ofUsers + world.taskSockets.close(fits, code, reason) };
  },
  requests: ({ method, path }) => ({
    items: world.traffic.log.filter(
      (entry) =>
        (method === undefined || entry.method === method) &&
        (path === undefined || pathMatches(path, entry.path)),
    ),
  }),
  forgetRequests() {
    world.traffic.log = [];
    return {};
  },
  badAnswers: () => ({ items: world.badAnswers }),
});
