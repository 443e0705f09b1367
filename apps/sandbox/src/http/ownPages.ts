import type { FastifyInstance } from "fastify";
import { Refusal } from "./refusal";

/** This machine's names. An Android emulator uses 10.0.2.2 for it. */
const OWN_NAMES = /^(localhost|[\w-]+\.localhost|127\.0\.0\.1|\[::1\]|10\.0\.2\.2)$/;

function isOwn(address: string): boolean {
  try {
    return OWN_NAMES.test(new URL(address).hostname);
  } catch {
    return false;
  }
}

/**
 * Answers only pages from this machine, also from its other ports, such as the development
 * server's. Any other website is refused, because it could sign in here without a password.
 */
export function admitOwnPagesOnly(app: FastifyInstance) {
  app.addHook("onRequest", async (request, reply) => {
    const { host, origin, "access-control-request-headers": headers } = request.headers;
    if (!isOwn(`http://${host}`) || (origin !== undefined && !isOwn(origin))) {
      throw new Refusal(403, "FOREIGN_PAGE", "The sandbox answers pages of this machine only");
    }
    if (origin === undefined) return;
    reply.header("access-control-allow-origin", origin).header("vary", "origin");
    if (request.method !== "OPTIONS") return;
    return reply
      .header("access-control-allow-methods", "GET, POST, PUT, PATCH, DELETE")
      .header("access-control-allow-headers", headers ?? "*")
      .header("access-control-max-age", "600")
      .code(204)
      .send();
  });
}
