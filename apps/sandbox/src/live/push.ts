import type { WebSocket } from "@fastify/websocket";

/**
 * Replaces the push services. The browser application opens a socket with its push token, and
 * receives what a phone would receive.
 */
export class Push {
  private devices = new Map<string, Set<WebSocket>>();

  connect(token: string, socket: WebSocket) {
    const sockets = this.devices.get(token) ?? new Set();
    this.devices.set(token, sockets.add(socket));
    socket.on("close", () => sockets.delete(socket));
  }

  /** Gives the number of devices that got it. */
  send(token: string, type: "message" | "opened", data: Record<string, string>): number {
    const sockets = this.devices.get(token) ?? new Set();
    for (const socket of sockets) socket.send(JSON.stringify({ type, data }));
    return sockets.size;
  }
}
