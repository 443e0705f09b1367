import { resolve } from "node:path";
import websocket from "@fastify/websocket";
import fastify, { type FastifyInstance } from "fastify";
import { serveBank } from "./bank/serve";
import { serveControl } from "./control/serve";
import { answerFailures, serveApi } from "./http/api";
import { Refusal } from "./http/refusal";
import { serveSockets } from "./live/sockets";
import { servePreview } from "./preview";
import { allRoutes } from "./routes";
import { createWorld } from "./world";

const HOST = "127.0.0.1";
const LARGEST_UPLOAD = 50 * 1024 * 1024;

export type SandboxOptions = {
  /** 0 or absent: any free port. */
  port?: number;
  /** The built browser application. */
  previewDir?: string;
  /** No line for refused requests. */
  quiet?: boolean;
};

export type Sandbox = { url: string; close(): Promise<void> };

/** Lets an application that another port serves ask, as the development server's does. */
function allowOtherOrigins(app: FastifyInstance) {
  app.addHook("onRequest", async (request, reply) => {
    const { origin, "access-control-request-headers": headers } = request.headers;
    if (!origin) return;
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

/** JSON as it is meant, an empty body as none, and everything else as bytes. */
function readBodies(app: FastifyInstance) {
  app.removeAllContentTypeParsers();
  app.addContentTypeParser("application/json", { parseAs: "string" }, (_, text, done) => {
    try {
      done(null, text === "" ? undefined : JSON.parse(String(text)));
    } catch {
      done(new Refusal(400, "VALIDATION_ERROR", "Тело запроса не JSON"));
    }
  });
  app.addContentTypeParser("*", { parseAs: "buffer" }, (_, bytes, done) => done(null, bytes));
}

export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const world = createWorld();
  const app = fastify({
    bodyLimit: LARGEST_UPLOAD,
    forceCloseConnections: true,
    routerOptions: { maxParamLength: 500 },
  });

  allowOtherOrigins(app);
  readBodies(app);
  answerFailures(app, world);
  world.traffic.watch(app);
  if (!options.quiet) {
    app.addHook("onResponse", async ({ method, url }, { statusCode }) => {
      if (statusCode >= 400) console.log(`${statusCode} ${method} ${url}`);
    });
  }

  await app.register(websocket);
  app.get("/health", async () => ({ status: "ok" }));
  serveSockets(app, world);
  serveApi(app, world, allRoutes(world));
  world.objects.serve(app);
  serveBank(app, world);
  serveControl(app, world);
  servePreview(app, options.previewDir === undefined ? undefined : resolve(options.previewDir));

  const url = await app.listen({ host: HOST, port: options.port ?? 0 });
  world.objects.origin = url;
  return { url, close: () => app.close() };
}
