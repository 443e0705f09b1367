import type { WebSocket } from "@fastify/websocket";

export const REFUSED = 4401;
const TOO_MANY = 4429;
const SOCKETS_EACH = 10;

type Member = { socket: WebSocket; userId: string };

/** The open sockets of one kind, by their user or task. */
export class Channels {
  private channels = new Map<string, Set<Member>>();

  join(key: string, userId: string, socket: WebSocket) {
    const members = this.channels.get(key) ?? new Set<Member>();
    if (members.size >= SOCKETS_EACH) return socket.close(TOO_MANY, "TOO_MANY_CONNECTIONS");
    const member = { socket, userId };
    this.channels.set(key, members.add(member));
    socket.on("close", () => members.delete(member));
    socket.on("message", (frame) => {
      if (isPing(String(frame))) socket.send(JSON.stringify({ type: "pong" }));
    });
    socket.send(JSON.stringify({ type: "connected" }));
  }

  send(key: string, message: { type: string } & Record<string, unknown>) {
    const frame = JSON.stringify(message);
    for (const { socket } of this.channels.get(key) ?? []) socket.send(frame);
  }

  /** Closes one user's sockets in a channel. The others stay open. */
  leave(key: string, userId: string | undefined) {
    if (userId !== undefined) this.close({ key, userId }, REFUSED, "TASK_TERMINATED");
  }

  /** Closes the sockets of a channel or of a user, or all of them, and tells how many. */
  close({ key, userId }: { key?: string; userId?: string }, code: number, reason = ""): number {
    const members = key === undefined ? [...this.channels.values()] : [this.channels.get(key)];
    const closing = members
      .flatMap((each) => [...(each ?? [])])
      .filter((member) => userId === undefined || member.userId === userId);
    for (const { socket } of closing) socket.close(code, reason);
    return closing.length;
  }

  /** Breaks every connection without a close code. */
  terminate() {
    for (const members of this.channels.values()) {
      for (const { socket } of members) socket.terminate();
    }
  }
}

function isPing(frame: string): boolean {
  try {
    return (JSON.parse(frame) as { type?: unknown } | null)?.type === "ping";
  } catch {
    return false;
  }
}
