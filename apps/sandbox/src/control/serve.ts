/*
 * Puts the control calls on a Fastify app, all working on the same `world`. Each call's name
 * becomes a POST route, whose body passes through `recordOf` to the call and whose result is the
 * answer. A separate WebSocket route connects devices to `world.push`, through which `sendPush`
 * delivers.
 */
import type { FastifyInstance } from "fastify";
import type { World } from "../world";
import type { ControlCalls } from ".";
import { businessCalls } from "./business";
import { carrierCalls } from "./carriers";
import { chatCalls } from "./chat";
import { disputeCalls } from "./disputes";
import { identityCalls } from "./identity";
import { lineCalls } from "./line";
import { measureCalls } from "./measures";
import { notificationCalls } from "./notifications";
import { paperCalls } from "./papers";
import { paymentCalls } from "./payments";
import { payoutCalls } from "./payouts";
import { peopleCalls } from "./people";
import { policyCalls } from "./policies";
import { selfieCheckCalls } from "./selfieCheck";
import { staffNotificationCalls } from "./staffNotifications";
import { supportCalls } from "./support";
import { taskCalls } from "./tasks";
import { taxCalls } from "./taxes";

/**
 * The spreads share one flat set of names, so a name used in two groups would keep only the later
 * call. The return type makes the compiler report a group that is left out.
 */
const allCalls = (world: World): ControlCalls => ({
  ...businessCalls(world),
  ...carrierCalls(world),
  ...chatCalls(world),
  ...disputeCalls(world),
  ...identityCalls(world),
  ...lineCalls(world),
  ...measureCalls(world),
  ...notificationCalls(world),
  ...paperCalls(world),
  ...paymentCalls(world),
  ...payoutCalls(world),
  ...peopleCalls(world),
  ...policyCalls(world),
  ...selfieCheckCalls(world),
  ...staffNotificationCalls(world),
  ...supportCalls(world),
  ...taskCalls(world),
  ...taxCalls(world),
});

/** Reads JSON whatever the content type: by default, curl declares every body a form. */
const recordOf = (body: unknown): unknown =>
  Buffer.isBuffer(body) ? JSON.parse(String(body) || "{}") : (body ?? {});

/**
 * Has to run before the app starts, since Fastify takes no routes after that, and after its
 * WebSocket plugin is registered, which the push route needs.
 */
export function serveControl(app: FastifyInstance, world: World) {
  for (const [name, call] of Object.entries(allCalls(world))) {
    // Each call takes the record that its own type names.
    const run = call as (record: unknown) => unknown;
    // A request without a body runs the call with an empty record, so `letGo` needs none and
    // `failPayments` falls back to its default of 1.
    app.post(`/__control/${name}`, (request) => Promise.resolve(run(recordOf(request.body))));
  }
  app.get<{ Querystring: { token?: string } }>(
    "/__control/push",
    { websocket: true },
    (socket, request) => world.push.connect(request.query.token ?? "", socket),
  );
}
