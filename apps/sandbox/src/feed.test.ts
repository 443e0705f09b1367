import type { TasksFeedResponse } from "@quorvel/contract";
import { expect, test } from "vitest";
import { newWork, selfEmployed } from "./people/work";
import { ANNA, IGOR, SVETLANA } from "./seed/people";
import { tellStories } from "./stories";

const { control, as } = tellStories();
const inHours = (hours: number) => {
  const at = new Date(Date.now() + hours * 60 * 60_000).toISOString();
  return { scheduledDate: at.slice(0, 10), scheduledTime: at.slice(11, 16) };
};

test("the feed's pages list a thousand tasks by distance, each once", async () => {
  await control.fillFeed({ count: 1000 });
  const igor = await as(IGOR);
  const seen = new Map<string, number>();
  let cursor: string | null = null;
  do {
    const next: string = cursor ? `&cursor=${cursor}` : "";
    const { body } = await igor("GET", `/tasks/feed?radiusM=5000&limit=50${next}`);
    const page = body as TasksFeedResponse;
    for (const { id, distanceM } of page.items) seen.set(id, distanceM);
    cursor = page.nextCursor;
  } while (cursor);
  expect(seen.size).toBeGreaterThan(900);
  const distances = [...seen.values()];
  expect(distances).toEqual(distances.toSorted((a, b) => a - b));

  const { body } = await igor("GET", "/tasks/feed?radiusM=300&category=CLEAN");
  expect(body).toMatchObject({ appliedRadiusM: 300, distanceOrigin: "home" });
  expect((body as TasksFeedResponse).beyondRadius?.count).toBeGreaterThan(90);
});

const taking: [
  code: string,
  status: number,
  prepare: Parameters<typeof control.changePerson>[0],
  cargo?: true,
][] = [
  ["IDENTITY_NOT_VERIFIED", 403, { phone: IGOR, me: { identityVerifiedAt: null } }],
  [
    "NPD_NOT_REGISTERED",
    403,
    { phone: IGOR, work: selfEmployed(), me: { npdStatus: "not_registered" } },
  ],
  ["PDN_CONSENT_OUTDATED", 403, { phone: IGOR, accepted: { pdn_consent: "0.9" } }],
  [
    "IP_NOT_ACTIVE",
    403,
    { phone: IGOR, work: { ip: { ...newWork().ip, ipStatus: "terminated" } } },
  ],
  ["IP_REQUIRED", 403, { phone: IGOR, work: selfEmployed() }, true],
];
test.each(taking)("a performer is refused with %s", async (code, status, prepare, cargo) => {
  const { taskId } = await control.addTask({ customer: ANNA, ...(cargo && { withRoute: cargo }) });
  await control.changePerson(prepare);
  const answer = await (await as(IGOR))("POST", `/tasks/${taskId}/accept`, {});
  expect(answer).toMatchObject({ status, body: { code } });
});

test("only one performer can take a task, and nobody two at one time or more than three", async () => {
  const igor = await as(IGOR);
  const add = async (hours: number) =>
    (await control.addTask({ customer: ANNA, fields: inHours(hours) })).taskId;
  const take = async (id: string) => igor("POST", `/tasks/${id}/accept`);
  const first = await add(50);
  expect((await take(first)).status).toBe(200);
  expect(await take(await add(51))).toMatchObject({ body: { code: "TASK_TIME_CONFLICT" } });
  expect((await take(await add(60))).status).toBe(200);
  expect(await take(await add(70))).toMatchObject({
    status: 403,
    body: { code: "ACTIVE_TASKS_LIMIT_EXCEEDED" },
  });
  const svetlana = await as(SVETLANA);
  expect(await svetlana("POST", `/tasks/${first}/accept`)).toMatchObject({
    status: 409,
    body: { code: "TASK_ALREADY_ACCEPTED" },
  });
});

test("a performer can't give up tasks too often, or take back one that they gave up", async () => {
  const igor = await as(IGOR);
  const dropSoon = async () => {
    const { taskId } = await control.addTask({
      customer: ANNA,
      performer: IGOR,
      fields: inHours(1),
    });
    const answer = await igor("POST", `/tasks/${taskId}/cancel`, { reasonCode: "emergency" });
    return { path: `/tasks/${taskId}`, answer };
  };
  const { path, answer } = await dropSoon();
  expect(answer.body).toMatchObject({ cancellationType: "medium", statusAfter: "published" });
  expect(await igor("GET", path)).toMatchObject({ body: { code: "TASK_CANCELLED_BY_YOU" } });
  expect((await (await as(ANNA))("GET", path)).body).toMatchObject({
    task: { performer: null, wasCancelledByPerformer: true, escalationStep: 1 },
  });
  expect((await dropSoon()).answer).toMatchObject({
    status: 422,
    body: { code: "CANCELLATION_LIMIT_EXCEEDED", details: { scope: "day", limit: 1 } },
  });
});

test("the customer replaces a performer once, and the search widens until it ends", async () => {
  const anna = await as(ANNA);
  const fields = inHours(5);
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR, fields });
  const replace = () => anna("POST", `/tasks/${taskId}/replace-performer`, {});
  expect((await replace()).body).toMatchObject({ statusAfter: "published", replacementsUsed: 1 });
  await control.moveTask({ taskId, status: "accepted", performer: SVETLANA });
  expect((await replace()).status).toBe(409);
  await control.moveTask({ taskId, status: "published" });

  const kinds: unknown[] = [];
  while ((await control.skipAhead({ taskId })).happened) {
    const { record } = await control.task({ taskId });
    kinds.push(record.nextEscalationKind);
  }
  expect(kinds).toEqual(["final_push", "expiry", null]);
  expect((await control.task({ taskId })).record.status).toBe("expired");
});
