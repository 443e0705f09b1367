import type { FastifyInstance } from "fastify";
import type { ControlCalls, ControlName, PersonState } from "./control";
import { taskCalls } from "./controlTasks";
import { pathMatches } from "./http/traffic";
import { notify } from "./live/notify";
import { newPerson, type Person, shortRecord } from "./people/person";
import type { World } from "./world";

export type Calls = {
  [Name in ControlName]: (record: ControlCalls[Name]["takes"]) => ControlCalls[Name]["gives"];
};

const stateOf = ({ me, pushTokens, accepted }: Person): PersonState => ({
  me,
  pushTokens: [...pushTokens.values()],
  accepted: Object.fromEntries([...accepted].map(([type, { version }]) => [type, version])),
});

function controlCalls(world: World): Calls {
  const { people, sessions, traffic } = world;
  const known = (phone: string) => people.known(phone);
  const someone = (phone?: string) => (phone === undefined ? undefined : known(phone));
  const knownOrNew = (phone: string) => people.withPhone(phone) ?? people.add(newPerson(phone));

  return {
    ...taskCalls(world),
    intercept(rule) {
      traffic.intercepts.push({ ...rule });
      return {};
    },
    clearIntercepts() {
      traffic.intercepts = [];
      return {};
    },
    goDown() {
      traffic.down = true;
      world.userSockets.terminate();
      world.taskSockets.terminate();
      return {};
    },
    comeBack() {
      traffic.down = false;
      return {};
    },

    expireAccessTokens({ phone }) {
      sessions.expireAccess(someone(phone));
      return {};
    },
    endSessions({ phone }) {
      sessions.closeAll(someone(phone));
      return {};
    },
    signIn({ phone }) {
      const person = knownOrNew(phone);
      return { ...sessions.open(person), user: shortRecord(person), me: person.me };
    },
    changePerson({ phone, me, storeDemo }) {
      const person = knownOrNew(phone);
      Object.assign(person.me, me);
      person.storeDemo = storeDemo ?? person.storeDemo;
      return stateOf(person);
    },
    person: ({ phone }) => stateOf(known(phone)),

    sendEvent: ({ phone, ...event }) => ({
      notificationId: notify(world, known(phone), {
        title: "Новое событие",
        body: event.eventCode,
        ...event,
      }),
    }),
    sendPush({ phone, token, type = "message", data }) {
      const tokens = [...(someone(phone)?.pushTokens.values() ?? [])].map((each) => each.token);
      if (token !== undefined) tokens.push(token);
      const delivered = tokens.map((each) => world.push.send(each, type, data));
      return { delivered: delivered.reduce((sum, count) => sum + count, 0) };
    },
    closeSockets({ phone, taskId, code, reason }) {
      const userId = someone(phone)?.me.id;
      const fits = { ...(taskId && { key: taskId }), ...(userId && { userId }) };
      const ofUsers = taskId ? 0 : world.userSockets.close(fits, code, reason);
      return { closed: ofUsers + world.taskSockets.close(fits, code, reason) };
    },

    requests: ({ method, path }) => ({
      items: traffic.log.filter(
        (entry) =>
          (method === undefined || entry.method === method) &&
          (path === undefined || pathMatches(path, entry.path)),
      ),
    }),
    forgetRequests() {
      traffic.log = [];
      return {};
    },
    badAnswers: () => ({ items: world.badAnswers }),
  };
}

/** JSON under any content type: curl calls everything a form when it isn't told otherwise. */
const recordOf = (body: unknown): unknown =>
  Buffer.isBuffer(body) ? JSON.parse(String(body) || "{}") : (body ?? {});

export function serveControl(app: FastifyInstance, world: World) {
  for (const [name, call] of Object.entries(controlCalls(world))) {
    // Each call takes the record that its own row of `ControlCalls` names.
    const run = call as (record: unknown) => unknown;
    app.post(`/__control/${name}`, (request) => Promise.resolve(run(recordOf(request.body))));
  }
  app.get<{ Querystring: { token?: string } }>(
    "/__control/push",
    { websocket: true },
    (socket, request) => world.push.connect(request.query.token ?? "", socket),
  );
}
