/*
 * Turns the list of endpoints into Fastify routes and failures into JSON error bodies. A handler
 * finds the visitor by the bearer token, passes the work through one shared `Repeats`, and sends
 * what the endpoint's `run` resolves to. Whatever is thrown on the way goes to the error handler,
 * once both functions have been given the same app.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from "fastify";
import type { World } from "../world";
import { BadAnswer, type Endpoint } from "./endpoint";
import { Refusal } from "./refusal";
import { Repeats } from "./repeats";
import { API_PREFIX } from "./traffic";

const bearer = ({ headers }: FastifyRequest) => headers.authorization?.replace(/^Bearer /, "");

/** Serves the marketplace's interface, with one route for each endpoint. */
export function serveApi(app: FastifyInstance, world: World, endpoints: Endpoint[]) {
  const repeats = new Repeats();
  for (const endpoint of endpoints) {
    app.route({
      method: endpoint.method,
      url: API_PREFIX + endpoint.path,
      async handler(request, reply) {
        const visitor = world.sessions.personOf(bearer(request));
        const { method, headers } = request;
        // The query is cut off, so a repeat is recognised by its path and key even when its query
        // differs.
        const [path = ""] = request.url.split("?");
        const who = visitor?.me.id ?? "nobody";
        const answer = await repeats.once({ who, method, path, headers }, () =>
          endpoint.run({
            params: request.params as Record<string, string>,
            query: request.query,
            body: request.body,
            visitor,
          }),
        );
        return reply.type("application/json").send(JSON.stringify(answer ?? {}));
      },
    });
  }
  // Fastify prefers a more specific route to a wildcard, so this one gets only the methods and
  // paths that no endpoint declares.
  app.all(`${API_PREFIX}/*`, async (request) => {
    throw new Refusal(404, "SANDBOX_NOT_BUILT", `${request.method} ${request.url} ещё не сделан`);
  });
}

/** Answers every failure with an error body. The sandbox's own faults are also logged. */
export function answerFailures(app: FastifyInstance, world: World) {
  app.setErrorHandler((error: Error & { statusCode?: number }, _, reply: FastifyReply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);
    if (error instanceof BadAnswer) {
      const report = `${error.message}: ${JSON.stringify(error.issues)}`;
      console.error(`[sandbox] ${report}`);
      world.badAnswers.push(report);
      return reply.code(500).send({ code: "SANDBOX_BAD_ANSWER", message: error.message });
    }
    const status = error.statusCode ?? 500;
    // An error may bring its own status, such as Fastify's 400 for malformed JSON. Those below 500
    // are the caller's fault and aren't logged.
    if (status < 500) {
      return reply.code(status).send({ code: "VALIDATION_ERROR", message: error.message });
    }
    console.error("[sandbox]", error);
    return reply.code(500).send({ code: "SANDBOX_FAILED", message: error.message });
  });
}
