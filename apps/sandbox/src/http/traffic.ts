import { setTimeout as sleep } from "node:timers/promises";
import type { FastifyInstance, FastifyReply, FastifyRequest } from "fastify";
import type { Answer, Intercept, ReceivedRequest } from "../control/line";

export const API_PREFIX = "/api/v1";
const LOG_LENGTH = 5000;

/** Planned trouble. `gone` is set for a held answer, and resolves when it may be sent. */
type Planned = Intercept & { gone?: Promise<void> };
type Passing = { entry: ReceivedRequest; rule: Planned | undefined };

/** ":id" and "*" match any one segment; "*" at the end matches all that follows. */
export function pathMatches(pattern: string, path: string): boolean {
  const wanted = pattern.split("/");
  const given = path.split("/");
  const fits =
    wanted.at(-1) === "*" ? given.length >= wanted.length : given.length === wanted.length;
  return (
    fits && wanted.every((part, at) => part === "*" || part.startsWith(":") || part === given[at])
  );
}

/** Breaks the connection after some bytes. Without them, a client would quietly send again. */
function dropConnection(request: FastifyRequest) {
  const { socket } = request.raw;
  socket.write("dropped\r\n\r\n", () => socket.destroy());
}

function closedGate() {
  let open = () => {};
  const opened = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { opened, open };
}

/**
 * What every request passes before its endpoint: the log, planned trouble, and a server that is
 * down.
 */
export class Traffic {
  down = false;
  log: ReceivedRequest[] = [];
  intercepts: Planned[] = [];
  private gate = closedGate();
  private passing = new WeakMap<FastifyRequest, Passing>();

  /** Whether the request belongs to the sandbox itself, so that it isn't logged or disturbed. */
  private isOurs(request: FastifyRequest): boolean {
    return request.url.startsWith("/__control") || request.routeOptions.config.preview === true;
  }

  private takeIntercept(method: string, path: string): Planned | undefined {
    const rule = this.intercepts.find(
      (each) => (each.method ?? method) === method && pathMatches(each.path, path),
    );
    if (!rule) return undefined;
    const left = (rule.times ?? 1) - 1;
    if (left > 0) rule.times = left;
    else this.intercepts = this.intercepts.filter((each) => each !== rule);
    return rule;
  }

  private async before(request: FastifyRequest, reply: FastifyReply) {
    const [address = ""] = request.url.split("?");
    const path = address.startsWith(`${API_PREFIX}/`) ? address.slice(API_PREFIX.length) : address;
    const entry: ReceivedRequest = {
      at: new Date().toISOString(),
      method: request.method,
      path,
      query: request.query as Record<string, string>,
      headers: request.headers as Record<string, string>,
      body: Buffer.isBuffer(request.body) ? `${request.body.length} bytes` : request.body,
      status: null,
    };
    this.log.push(entry);
    if (this.log.length > LOG_LENGTH) this.log.shift();
    const rule = this.takeIntercept(request.method, path);
    this.passing.set(request, { entry, rule });

    if (rule?.drop === "before") {
      await sleep(rule.delayMs ?? 0);
      reply.hijack();
      dropConnection(request);
    } else if (rule?.answer && !rule.isDone) {
      return reply.send(fill(reply, rule.answer));
    }
  }

  plan(rule: Intercept) {
    this.intercepts.push({ ...rule, ...(rule.held && { gone: this.gate.opened }) });
  }

  letGo() {
    this.gate.open();
    this.gate = closedGate();
  }

  private async after(request: FastifyRequest, reply: FastifyReply) {
    const passing = this.passing.get(request);
    if (!passing) return;
    await sleep(passing.rule?.delayMs ?? 0);
    await passing.rule?.gone;
    if (passing.rule?.drop === "after" || this.down) {
      reply.hijack();
      dropConnection(request);
    } else {
      passing.entry.status = reply.statusCode;
    }
  }

  watch(app: FastifyInstance) {
    app.addHook("onRequest", async (request, reply) => {
      if (!this.down || this.isOurs(request)) return;
      reply.hijack();
      request.raw.socket.destroy();
    });
    app.addHook("preHandler", async (request, reply) => {
      if (request.ws || this.isOurs(request)) return;
      return this.before(request, reply);
    });
    app.addHook("onSend", async (request, reply, payload) => {
      await this.after(request, reply);
      const rule = this.passing.get(request)?.rule;
      return rule?.isDone && rule.answer ? fill(reply, rule.answer) : payload;
    });
  }
}

/** Sets the planned answer's status and headers, and gives its body. */
function fill(reply: FastifyReply, answer: Answer): string {
  const { status, body, contentType = "application/json", headers = {} } = answer;
  reply.code(status).headers(headers).type(contentType);
  return typeof body === "string" ? body : JSON.stringify(body ?? {});
}

declare module "fastify" {
  interface FastifyContextConfig {
    /** For the browser application's files, which are served even when the marketplace is down. */
    preview?: boolean;
  }
}
