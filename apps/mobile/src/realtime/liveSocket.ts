import { path, query } from "#/api/request/path";
import { ENV } from "#/base/env";
import { appState } from "#/platform/system/appState";

export type Frame = { type: string; [field: string]: unknown };

export type TokenSource = {
  getToken: () => string | null;
  /** Null when there is no new token to be had. */
  refreshToken: () => Promise<string | null>;
};

type State =
  /** Until `start`. */
  | "stopped"
  /** Until the application is in the foreground again or somebody calls `reconnectNow`. */
  | "resting"
  /** Until the server's word "connected". */
  | "connecting"
  | "connected"
  /** Until the next attempt. */
  | "waiting"
  /** Until there is a new access token. */
  | "renewing";

type Ending = "lost" | "silent" | "refused" | "terminated" | "tooMany";
type Reaction = "backOff" | "backOffAnew" | "reconnect" | "renewToken" | "stop";

const REACTIONS: Record<Ending, Reaction> = {
  lost: "backOff",
  silent: "backOffAnew",
  refused: "renewToken",
  terminated: "stop",
  tooMany: "stop",
};

type Options = {
  /** Stands before the diagnostics. Those never hold the address: it carries the token. */
  name: string;
  channel: "chat" | "user";
  tokens: TokenSource;
  onFrame: (frame: Frame) => void;
  onEnding?: (ending: Ending) => void;
  /** Where the channel differs from the others. */
  reactions?: Partial<Record<Ending, Reaction>>;
};

const PING_INTERVAL_MS = 30_000;
const PONG_PATIENCE_MS = 15_000;
const CONNECT_PATIENCE_MS = 30_000;
const BACK_OFF_MS = [1_000, 2_000, 4_000, 8_000, 16_000];
const LONGEST_BACK_OFF_MS = 30_000;

/** Keeps one live channel open while the application is in the foreground. */
export class LiveSocket {
  private state: State = "stopped";
  /** Changes with the state, so that a late token renewal can tell that it is late. */
  private turn = 0;
  private id = "";
  private socket: WebSocket | undefined;
  /** What the state waits for; no state waits for two things. */
  private timer: ReturnType<typeof setTimeout> | undefined;
  private failures = 0;
  /** The token that the socket was opened with. */
  private token = "";
  /** True until a connection with the renewed token has lasted. */
  private tokenRenewed = false;
  private unwatch = () => {};

  constructor(private readonly options: Options) {}

  /** `id` names the user or the task that the channel is about. */
  start(id: string): void {
    this.stop();
    this.id = id;
    this.state = "resting";
    this.unwatch = appState.onChange((active) => {
      if (active) this.reconnectNow();
      else this.leave("resting");
    });
    this.reconnectNow();
  }

  stop(): void {
    this.unwatch();
    this.leave("stopped");
  }

  /** Skips the wait for the next attempt. */
  reconnectNow(): void {
    if ((this.state !== "resting" && this.state !== "waiting") || !appState.isActive()) return;
    this.failures = 0;
    this.tokenRenewed = false;
    this.connect();
  }

  /** Drops the socket and the timer of the state so far. */
  private leave(next: State): void {
    clearTimeout(this.timer);
    const { socket } = this;
    this.socket = undefined;
    this.state = next;
    this.turn += 1;
    socket?.close();
  }

  private connect(): void {
    const token = this.options.tokens.getToken();
    if (!token) {
      this.warn("connect skipped — no token");
      this.leave("resting");
      return;
    }
    this.leave("connecting");
    this.timer = setTimeout(() => this.end("lost"), CONNECT_PATIENCE_MS);
    try {
      this.socket = this.open(token);
    } catch {
      this.warn("WebSocket ctor threw");
      this.end("lost");
    }
  }

  private open(token: string): WebSocket {
    this.token = token;
    const base = ENV.apiBaseUrl.replace(/^http/, "ws");
    const socket = new WebSocket(
      `${base}${path`/ws/${this.options.channel}/${this.id}`}${query({ token })}`,
    );
    // A socket that was given up may still deliver a message or report its end.
    const isCurrent = () => this.socket === socket;
    socket.onmessage = ({ data }) => {
      if (isCurrent()) this.receive(data);
    };
    socket.onclose = ({ code = 1006, reason = "" }) => {
      if (!isCurrent()) return;
      this.warn("close", code, reason);
      this.end(endingOf(code, reason));
    };
    return socket;
  }

  private receive(data: unknown): void {
    const frame = this.read(data);
    if (!frame) return;
    if (frame.type === "connected") this.state = "connected";
    if (frame.type === "pong") {
      // Only a lasting connection makes the pauses short again: after each one all data is read anew.
      this.failures = 0;
      this.tokenRenewed = false;
    }
    if (frame.type === "connected" || frame.type === "pong") this.pingLater();
    if (frame.type !== "pong") this.options.onFrame(frame);
  }

  private read(data: unknown): Frame | null {
    if (typeof data !== "string") return null;
    try {
      const frame: unknown = JSON.parse(data);
      return isFrame(frame) ? frame : null;
    } catch {
      this.warn("non-json message", data.slice(0, 80));
      return null;
    }
  }

  private pingLater(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.socket?.send('{"type":"ping"}');
      this.timer = setTimeout(() => {
        this.warn("heartbeat timeout — force close");
        this.end("silent");
      }, PONG_PATIENCE_MS);
    }, PING_INTERVAL_MS);
  }

  private end(ending: Ending): void {
    const { reactions, onEnding } = this.options;
    this.react[reactions?.[ending] ?? REACTIONS[ending]]();
    onEnding?.(ending);
  }

  private readonly react: Record<Reaction, () => void> = {
    backOff: () => this.connectLater(),
    backOffAnew: () => {
      this.failures = 0;
      this.connectLater();
    },
    reconnect: () => this.connect(),
    renewToken: () => void this.renewToken(),
    stop: () => this.stop(),
  };

  private connectLater(): void {
    this.leave("waiting");
    const pause = BACK_OFF_MS[this.failures] ?? LONGEST_BACK_OFF_MS;
    this.failures += 1;
    this.timer = setTimeout(() => this.connect(), pause + Math.floor(Math.random() * 1_000));
  }

  /** One new token for each refusal; a channel that refuses that one too has other reasons. */
  private async renewToken(): Promise<void> {
    const { getToken, refreshToken } = this.options.tokens;
    // A request has renewed the token meanwhile. If that one is refused, too, it is renewed here.
    if (getToken() !== this.token) return this.connect();
    if (this.tokenRenewed) return this.leave("resting");
    this.leave("renewing");
    const { turn } = this;
    const token = await refreshToken().catch(() => null);
    if (this.turn !== turn) return;
    // The session lives on: only the renewal failed for the moment.
    if (!token && getToken()) return this.connectLater();
    if (!token) return this.leave("resting");
    this.tokenRenewed = true;
    this.connect();
  }

  private warn(text: string, ...details: unknown[]): void {
    console.warn(`[${this.options.name}] ${text}`, ...details);
  }
}

function endingOf(code: number, reason: string): Ending {
  if (code === 4429) return "tooMany";
  if (code !== 4401) return "lost";
  return reason === "TASK_TERMINATED" ? "terminated" : "refused";
}

function isFrame(value: unknown): value is Frame {
  return (
    typeof value === "object" && value !== null && "type" in value && typeof value.type === "string"
  );
}
