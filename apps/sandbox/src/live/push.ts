import type { WebSocket } from "@fastify/websocket";

/**
 * Stands in for the push services: a browser preview keeps a socket open under its push token and
 * gets what a phone would get.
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
