/*
 * Builds and starts the sandbox server, which listens on the local machine only. Each start
 * creates its own world, and that one object is passed to the API, the sockets, the bank, the
 * control routes and the preview, so a change made through one of them can be seen by the others.
 * Hooks, body parsers and failure handling are set up first, then the routes. Listening comes
 * after that, because the samples are added once the server's address is known.
 */
import { resolve } from "node:path";
import websocket from "@fastify/websocket";
import fastify, { type FastifyInstance } from "fastify";
import { serveBank } from "./bank/serve";
import { serveControl } from "./control/serve";
import { answerFailures, serveApi } from "./http/api";
import { admitOwnPagesOnly } from "./http/ownPages";
import { Refusal } from "./http/refusal";
import { startLife } from "./life";
import { serveSockets } from "./live/sockets";
import { servePreview } from "./preview";
import { allRoutes } from "./routes";
import { addSamplePhotos } from "./seed/history";
import { addSampleCancellations, addSampleStatements } from "./seed/months";
import { createWorld } from "./world";

const HOST = "127.0.0.1";
const LARGEST_UPLOAD = 50 * 1024 * 1024;

export type SandboxOptions = {
  /** 0 or absent: any free port. */
  port?: number;
  /** The built browser application. */
  previewDir?: string;
  /** Whether deadlines pass and other people act by themselves. Tests control this instead. */
  alive?: boolean;
  /** Whether to print no refused requests. */
  quiet?: boolean;
};

export type Sandbox = { url: string; close(): Promise<void> };

/** Reads JSON as values, an empty body as undefined, and anything else as bytes. */
function readBodies(app: FastifyInstance) {
  // Fastify's own parser would hand over plain text as a string. Without it, such bodies fall to
  // the catch-all parser below and arrive as bytes.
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

  admitOwnPagesOnly(app);
  readBodies(app);
  answerFailures(app, world);
  world.traffic.watch(app);
  if (!options.quiet) {
    app.addHook("onResponse", async ({ method, url }, { statusCode }) => {
      if (statusCode >= 400) console.log(`${statusCode} ${method} ${url}`);
    });
  }

  // Awaited because the plugin has to be loaded before any socket route is declared.
  await app.register(websocket);
  app.get("/health", async () => ({ status: "ok" }));
  serveSockets(app, world);
  const endpoints = allRoutes(world);
  serveApi(app, world, endpoints);
  if (options.alive) {
    // Does nothing until the server listens, so closing an app that never got that far still
    // works.
    let stop = () => {};
    app.addHook("onListen", async () => {
      stop = startLife(world, endpoints);
    });
    app.addHook("onClose", async () => stop());
  }
  world.objects.serve(app);
  serveBank(app, world);
  serveControl(app, world);
  servePreview(
    app,
    world,
    options.previewDir === undefined ? undefined : resolve(options.previewDir),
  );

  const url = await app.listen({ host: HOST, port: options.port ?? 0 });
  // With port 0 the system picks the port, so the origin can't be set before this point.
  world.objects.origin = url;
  addSamplePhotos(world);
  addSampleStatements(world);
  addSampleCancellations(world);
  return { url, close: () => app.close() };
}
