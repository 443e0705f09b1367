import { Listeners } from "#/base/listeners";
import { FEATURE_FLAGS } from "./featureFlags";
import { LiveSocket, type TokenSource } from "./liveSocket";
import { sessionTokens } from "./sessionTokens";
import { readTaskEvent, type TaskEvent } from "./taskEvents";

/** The live channel of one task. */
export class TaskChatWs {
  private readonly listeners = new Listeners<TaskEvent>("chat-ws");
  private readonly socket: LiveSocket;

  constructor(
    readonly taskId: string,
    tokens: TokenSource,
  ) {
    this.socket = new LiveSocket({
      name: "chat-ws",
      channel: "chat",
      tokens,
      onFrame: (frame) => {
        const event = readTaskEvent(frame);
        if (event) this.listeners.tell(event);
      },
      onEnding: (ending) => {
        if (ending === "terminated") this.listeners.tell({ type: "task_terminated" });
      },
    });
  }

  start = (): void => this.socket.start(this.taskId);
  stop = (): void => this.socket.stop();
  reconnectNow = (): void => this.socket.reconnectNow();
  /** Gives the function that removes the listener. */
  onEvent = this.listeners.add;
}

type Channel = { ws: TaskChatWs; users: number; closing?: ReturnType<typeof setTimeout> };

/** Lets the next screen of the same task take the channel over. */
const RELEASE_DELAY_MS = 5_000;

const channels = new Map<string, Channel>();

/** All screens of a task share one channel. Each call is to be released once. */
export function openTaskChatWs(taskId: string): { ws: TaskChatWs; release: () => void } {
  const channel = channels.get(taskId) ?? openChannel(taskId);
  clearTimeout(channel.closing);
  channel.users += 1;
  return {
    ws: channel.ws,
    release() {
      channel.users -= 1;
      if (channel.users > 0) return;
      channel.closing = setTimeout(() => close(taskId, channel), RELEASE_DELAY_MS);
    },
  };
}

/** Listens to a task for as long as somebody looks at it. Gives the function that ends it. */
export function onTaskEvent(taskId: string, listener: (event: TaskEvent) => void): () => void {
  if (!FEATURE_FLAGS.liveUserEvents) return () => {};
  const { ws, release } = openTaskChatWs(taskId);
  const stop = ws.onEvent(listener);
  return () => {
    stop();
    release();
  };
}

function close(taskId: string, { ws, closing }: Channel): void {
  clearTimeout(closing);
  channels.delete(taskId);
  ws.stop();
}

function openChannel(taskId: string): Channel {
  const channel: Channel = { ws: new TaskChatWs(taskId, sessionTokens), users: 0 };
  channels.set(taskId, channel);
  // Between two screens nobody hears an event. The next screen then opens a channel of its own, and
  // reads the task anew once that is connected.
  channel.ws.onEvent(() => {
    if (channel.users === 0) close(taskId, channel);
  });
  channel.ws.start();
  return channel;
}

export function reconnectAllTaskChatWs(): void {
  for (const { ws } of channels.values()) ws.reconnectNow();
}
