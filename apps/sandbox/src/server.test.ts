/*
 * Tests the sandbox from outside, over HTTP and WebSocket, the way an app would use it. Each test
 * gets a freshly started sandbox and a control client for it: ask sends ordinary API requests,
 * while control does what a user can't, such as expiring tokens, losing answers or reading what
 * was stored. After each test the sandbox is asked for the bad answers it noted, so a test can
 * fail there though its own checks passed.
 */
import { randomUUID } from "node:crypto";
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { get } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { AuthResponseSchema, TokenPairSchema } from "@quorvel/contract";
import { afterEach, beforeEach, expect, test } from "vitest";
import { WebSocket } from "ws";
import { type Control, controlOf } from "./control";
import { SMS_CODE } from "./people/smsCodes";
import { ANNA } from "./seed/people";
import { type Sandbox, startSandbox } from "./server";

let sandbox: Sandbox;
let control: Control;

beforeEach(async () => {
  sandbox = await startSandbox({ quiet: true });
  control = controlOf(sandbox.url);
});
afterEach(async () => {
  // This has to come before close, because control asks the running sandbox over its address.
  expect((await control.badAnswers()).items).toEqual([]);
  await sandbox.close();
});

type Sent = { token?: string; body?: unknown; headers?: Record<string, string> };

/**
 * The caller's headers go in first, so token and body settings win over them. The answer is always
 * read as JSON; a test that expects something else, such as a page, calls fetch itself.
 */
async function ask(method: string, path: string, { token, body, headers }: Sent = {}) {
  const answer = await fetch(`${sandbox.url}/api/v1${path}`, {
    method,
    headers: {
      ...headers,
      ...(token !== undefined && { authorization: `Bearer ${token}` }),
      ...(body !== undefined && { "content-type": "application/json" }),
    },
    ...(body !== undefined && { body: JSON.stringify(body) }),
  });
  return { status: answer.status, body: (await answer.json()) as unknown };
}

test("a new number signs in with the code and gets an account to set up", async () => {
  const phone = "+79161234567";
  await ask("POST", "/auth/send-code", { body: { phone } });
  const check = (code: string) =>
    ask("POST", "/auth/verify-code", { body: { phone, code, acceptedTerms: true } });

  // The wrong code comes first to show that one failed try doesn't use up the code that was sent.
  expect(await check("000000")).toMatchObject({ status: 401, body: { code: "UNAUTHORIZED" } });
  const { accessToken: token, user } = AuthResponseSchema.parse((await check(SMS_CODE)).body);
  expect((await ask("GET", "/users/me", { token })).body).toMatchObject({
    id: user.id,
    phone,
    onboardingCompletedAt: null,
  });

  await ask("PATCH", "/users/me", { token, body: { firstName: "Вера" } });
  await ask("PATCH", "/users/me/settings", { token, body: { defaultMode: "performer" } });
  await ask("POST", "/users/me/onboarding/complete", { token });
  const { me } = await control.person({ phone });
  // The test never sends performerActive: choosing the performer mode and completing the setup has
  // to bring it about.
  expect(me).toMatchObject({ firstName: "Вера", defaultMode: "performer", performerActive: true });
  expect(me.onboardingCompletedAt).not.toBeNull();
});

test("five wrong codes block the number until a new code is sent", async () => {
  const send = () => ask("POST", "/auth/send-code", { body: { phone: ANNA } });
  const check = (code: string) =>
    ask("POST", "/auth/verify-code", { body: { phone: ANNA, code, acceptedTerms: true } });
  await send();
  for (let tries = 0; tries < 5; tries++) await check("000000");
  // Even the right code is refused now, so the limit is on the number of tries, not on the last
  // code entered.
  expect(await check(SMS_CODE)).toMatchObject({ status: 429, body: { code: "OTP_LIMIT" } });
  await send();
  expect((await check(SMS_CODE)).status).toBe(200);
});

test("an expired access token is refused until the refresh gives a new one", async () => {
  const { accessToken, refreshToken } = await control.signIn({ phone: ANNA });
  await control.expireAccessTokens();
  expect((await ask("GET", "/users/me", { token: accessToken })).status).toBe(401);

  // Both calls send the first refresh token, since the closure holds on to it.
  const refresh = () => ask("POST", "/auth/refresh", { body: { refreshToken } });
  await refresh();
  // Refreshing again with the old token works, as the first answer may have got lost.
  const renewed = TokenPairSchema.parse((await refresh()).body);
  expect((await ask("GET", "/users/me", { token: renewed.accessToken })).status).toBe(200);

  // Unlike expireAccessTokens, this ends the refresh token too, so the newest pair can't be
  // renewed either.
  await control.endSessions({ phone: ANNA });
  expect((await ask("POST", "/auth/refresh", { body: renewed })).status).toBe(401);
});

test("a request that breaks the contract is refused with a list of its errors", async () => {
  const { accessToken: token } = await control.signIn({ phone: ANNA });
  // A radius of 1 breaks the contract, and the path in the issue has to point at that field.
  const refused = await ask("PATCH", "/users/me/settings", { token, body: { searchRadiusM: 1 } });
  expect(refused).toMatchObject({
    status: 400,
    body: { code: "VALIDATION_ERROR", details: { issues: [{ path: ["searchRadiusM"] }] } },
  });
});

test("a request whose answer got lost is carried out only once, although it is repeated", async () => {
  const { accessToken: token } = await control.signIn({ phone: ANNA });
  const path = "/policies/rules/accept";
  const accept = (key: string) =>
    ask("POST", path, { token, body: { version: "2.0" }, headers: { "idempotency-key": key } });

  // The request is carried out and then its answer is dropped, so fetch rejects although the
  // acceptance is already stored.
  await control.intercept({ method: "POST", path: "/policies/:type/accept", drop: "after" });
  const key = randomUUID();
  await expect(accept(key)).rejects.toThrow();
  expect((await control.person({ phone: ANNA })).accepted).toEqual({ rules: "2.0" });

  const first = await accept(key);
  // The pause lets the clock move on, so that an answer worked out anew could differ from the
  // first. Equal bodies then show that the key brings back the earlier answer, and the fresh key
  // below shows that a new one does differ.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect((await accept(key)).body).toEqual(first.body);
  expect((await accept(randomUUID())).body).not.toEqual(first.body);
  const sent = await control.requests({ method: "POST", path });
  // The dropped request is noted without a status, followed by the two repeats and the one with a
  // fresh key.
  expect(sent.items.map((request) => request.status)).toEqual([null, 200, 200, 200]);
});

test("a sandbox that is down doesn't answer, and a planned answer comes only once", async () => {
  await control.goDown();
  await expect(fetch(`${sandbox.url}/health`)).rejects.toThrow();
  await control.comeBack();
  expect(await (await fetch(`${sandbox.url}/health`)).json()).toEqual({ status: "ok" });

  const answer = { status: 200, body: "<html></html>", contentType: "text/html" };
  // The plan holds for one matching request: the first call gets the page, and the next gets the
  // real list.
  await control.intercept({ path: "/policies", answer });
  const portal = await fetch(`${sandbox.url}/api/v1/policies`);
  expect(await portal.text()).toBe("<html></html>");
  expect((await ask("GET", "/policies")).body).toMatchObject({ items: { length: 13 } });
});

test("a notification reaches the user's socket, the push token and the list", async () => {
  const { accessToken: token, user } = await control.signIn({ phone: ANNA });
  const live = sandbox.url.replace("http", "ws");
  const open = (address: string) => {
    const socket = new WebSocket(live + address);
    const frames: unknown[] = [];
    socket.on("message", (frame) => frames.push(JSON.parse(String(frame))));
    const closed = new Promise<number>((resolve) => socket.on("close", resolve));
    return { socket, frames, closed };
  };
  await ask("POST", "/users/me/push-token", {
    token,
    body: { deviceId: "d", token: "t", platform: "android" },
  });
  const events = open(`/api/v1/ws/user/${user.id}?token=${token}`);
  const push = open("/__control/push?token=t");
  await expect.poll(() => events.frames).toEqual([{ type: "connected" }]);
  // Both sockets must be connected before the event is sent, or it could go out while nobody
  // listens.
  await expect.poll(() => push.socket.readyState).toBe(WebSocket.OPEN);

  const context = { taskId: randomUUID() };
  const event = { eventCode: "task_accepted", priority: "high", context } as const;
  const { notificationId } = await control.sendEvent({ phone: ANNA, ...event });
  await expect
    .poll(() => events.frames[1])
    .toMatchObject({
      type: "event",
      event: { kind: "notification", notificationId, eventCode: "task_accepted", payload: context },
    });
  await expect.poll(() => push.frames).toMatchObject([{ data: { notificationId, ...context } }]);
  expect((await ask("GET", "/users/me/notifications/unread-count", { token })).body).toEqual({
    count: 1,
  });

  const stranger = open(`/api/v1/ws/user/${user.id}?token=wrong`);
  expect(await stranger.closed).toBe(4401);
  events.socket.close();
  push.socket.close();
});

test("a sample person's address opens signed in, but only on this machine", async () => {
  const preview = await mkdtemp(join(tmpdir(), "preview-"));
  await writeFile(join(preview, "index.html"), "<head></head>");
  const served = await startSandbox({ quiet: true, previewDir: preview });
  const { port } = new URL(served.url);
  const open = (host: string, headers = {}) =>
    new Promise<{ status?: number; text: string }>((resolve, reject) => {
      get(
        { host: "127.0.0.1", port, headers: { host: `${host}:${port}`, ...headers } },
        (answer) => {
          const parts: Buffer[] = [];
          answer.on("data", (part: Buffer) => parts.push(part));
          answer.on("end", () =>
            resolve({ status: answer.statusCode, text: String(Buffer.concat(parts)) }),
          );
        },
      ).on("error", reject);
    });
  try {
    const { text } = await open("anna.localhost");
    // The page opened under a person's name carries an access token, and the request below proves
    // whose it is.
    const token = text.match(/access\.[\w-]+/)?.[0];
    const answer = await fetch(`${served.url}/api/v1/users/me`, {
      headers: { authorization: `Bearer ${token}` },
    });
    expect(await answer.json()).toMatchObject({ phone: ANNA });
    expect((await open("127.0.0.1")).text).toBe("<head></head>");
    expect((await open("anna.example")).status).toBe(403);
    const foreign = { origin: "https://anna.example" };
    // The right host isn't enough: an Origin from another site is refused as well.
    expect((await open("anna.localhost", foreign)).status).toBe(403);
  } finally {
    // finally runs when a check fails too, so the port and the folder are given back.
    await served.close();
    await rm(preview, { recursive: true });
  }
});
