/*
 * Runs the HTTP client against a test server and checks what it sends, how it turns answers into
 * data or errors, and when it reports the backend as reachable. The last group follows an
 * unauthorized answer through the renewal of the token, the repeated request and the end of the
 * session. All tests share one client, whose token, refresher and listeners outlive a single test,
 * so the first two are reset before each.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { startTestServer } from "#/testing/server";

const server = await startTestServer();
// The address must be set before the client is loaded. A static import would run ahead of this
// line, hence the dynamic ones.
vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", `${server.origin}/api/v1`);
const client = await import("./client");
const { useConnectivity } = await import("#/base/connectivity");
const { ENV } = await import("#/base/env");
const { apiDelete, apiGet, apiPatch, apiPost } = client;

/**
 * The shape of a random UUID: the 4 marks the version, and one of 8, 9, a, b the variant.
 */
const UUID = /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;
const isReachable = () => useConnectivity.getState().backendReachable;
const headersOf = (index: number) => server.seen[index]?.headers ?? [];
/**
 * Header names are compared without regard to case, as in HTTP; undefined means that the header
 * wasn't sent.
 */
const header = (index: number, name: string) =>
  headersOf(index).find(([each]) => each.toLowerCase() === name.toLowerCase())?.[1];

afterAll(() => server.stop());

const unauthorized = vi.fn();
// Registered once for all tests, which is why the calls are cleared before each.
client.onUnauthorized(unauthorized);

beforeEach(() => {
  client.setBearerToken(null);
  client.setTokenRefresher(async () => null);
  unauthorized.mockClear();
});

describe("a request", () => {
  beforeEach(() => server.answerWith(() => ({ status: 200, body: { fine: true } })));

  it("carries its headers in the agreed order", async () => {
    client.setBearerToken("access");
    // The caller's "accept" replaces the default one, while its "x-app-version" loses to the
    // application's own. Both are in lower case to show that case doesn't lead to a doubled
    // header.
    const headers = { "X-Own": "1", accept: "text/plain", "x-app-version": "0" };
    await apiPost("/tasks?city=1", { title: "Шкаф" }, { headers, idempotencyKey: "fixed" });

    expect(headersOf(0)).toEqual([
      ["accept", "text/plain"],
      ["X-Own", "1"],
      ["X-App-Version", ENV.appVersion],
      ["Authorization", "Bearer access"],
      ["X-Idempotency-Key", "fixed"],
      ["Content-Type", "application/json"],
    ]);
    expect(server.seen[0]).toMatchObject({
      method: "POST",
      url: "/api/v1/tasks?city=1",
      body: '{"title":"Шкаф"}',
    });
  });

  it("that changes something gets a new idempotency key each time", async () => {
    await apiPost("/a");
    await apiPatch("/a", {});
    await apiDelete("/a");
    await apiGet("/a");
    // Requests 0 to 2 change something and need three different keys. Request 3 is a plain read
    // and carries none.
    const keys = [0, 1, 2].map((index) => header(index, "X-Idempotency-Key"));
    for (const key of keys) expect(key).toMatch(UUID);
    expect(new Set(keys).size).toBe(3);
    expect(headersOf(3).map(([name]) => name)).toEqual(["Accept", "X-App-Version"]);
    expect(server.seen[0]?.body).toBe("");
    expect(header(0, "Content-Type")).toBeUndefined();
  });
});

describe("an answer", () => {
  it.each([
    [{ status: 200, body: { a: 1 } }, { a: 1 }],
    [{ status: 201, body: "" }, null],
    [{ status: 204 }, undefined],
  ])("%j gives %j", async (answer, data) => {
    server.answerWith(() => answer);
    // An empty body gives null, whereas 204, which has no body by definition, gives undefined.
    expect(await apiGet("/a")).toEqual(data);
  });

  it.each([
    [
      { status: 429, body: { code: "RATE_LIMIT", message: "Позже", details: [1], retryAfter: 7 } },
      { status: 429, code: "RATE_LIMIT", message: "Позже", details: [1], retryAfter: 7 },
    ],
    [
      { status: 500, body: { code: null, message: null, retryAfter: "7" } },
      { status: 500, code: "UNKNOWN", message: "Ошибка запроса (500)", retryAfter: undefined },
    ],
    [{ status: 503 }, { status: 503, code: "UNKNOWN", message: "Ошибка запроса (503)" }],
  ])("%j is a refusal, yet shows that the server is there", async (answer, error) => {
    server.answerWith(() => answer);
    // Set to false first, so that only the refusal itself can have turned it back to true.
    useConnectivity.getState().setBackendReachable(false);
    await expect(apiGet("/a")).rejects.toMatchObject({ name: "ApiError", ...error });
    expect(isReachable()).toBe(true);
  });

  it.each([200, 401, 404, 503])(
    "%i with a page in place of JSON counts as none",
    async (status) => {
      // A sign-in page answers everything, a proxy perhaps only this request.
      const health = { "sign-in page": "<html>", proxy: { status: "ok" } };
      for (const [stranger, body] of Object.entries(health)) {
        server.answerWith(({ url }) =>
          url === "/health" ? { status: 200, body } : { status, body: "<html>" },
        );
        // Starts from the opposite of the expected value: true for the sign-in page, false for the
        // proxy. Otherwise the check below could pass without any change.
        useConnectivity.getState().setBackendReachable(stranger !== "proxy");
        for (const ask of [apiGet, apiPost]) {
          await expect(ask("/a")).rejects.toMatchObject({
            name: "NetworkError",
            message: "Сеть недоступна",
          });
        }
        // The request may fail before the health check has ended, so the result is waited for.
        await vi.waitFor(() => expect(isReachable()).toBe(stranger === "proxy"));
      }
      // A 401 that comes with a foreign page says nothing about the session and must not end it.
      expect(unauthorized).not.toHaveBeenCalled();
    },
  );

  it("426 tells every listener that the application is too old", async () => {
    // Mutes one warning for each of the two times that the broken listener is told.
    vi.spyOn(console, "warn")
      .mockImplementationOnce(() => {})
      .mockImplementationOnce(() => {});
    const messages: string[] = [];
    // The broken listener comes first, so the messages show that its error doesn't keep the next
    // one from being told.
    const stop = [
      client.onAppOutdated(() => {
        throw new Error("broken listener");
      }),
      client.onAppOutdated((message) => messages.push(message)),
    ];
    server.answerWith(() => ({ status: 426, body: { message: "Обновитесь" } }));
    await expect(apiGet("/a")).rejects.toMatchObject({ status: 426 });
    // Without a body the listeners get a default text. The third 426 comes after they have been
    // removed and adds no message.
    server.answerWith(() => ({ status: 426 }));
    await expect(apiGet("/a")).rejects.toMatchObject({ status: 426 });
    for (const each of stop) each();
    await expect(apiGet("/a")).rejects.toMatchObject({ status: 426 });
    expect(messages).toEqual(["Обновитесь", "Установите свежую версию приложения"]);
  });
});

describe("without an answer", () => {
  beforeEach(() => useConnectivity.getState().setBackendReachable(true));
  // A request that was given up may still arrive, and would count in the next test.
  afterEach(() => new Promise((resolve) => setTimeout(resolve, 100)));

  it.each(["drop", "half", "silence"] as const)("(%s) the request fails", async (answer) => {
    server.answerWith(() => answer);
    // The short timeout is what ends the silent case; without it the test would wait for the
    // client's own limit.
    await expect(apiGet("/a", { timeoutMs: 150 })).rejects.toMatchObject({ name: "NetworkError" });
    expect(isReachable()).toBe(false);
  });

  it("the caller can give up, before the start and during the request", async () => {
    server.answerWith(() => "silence");
    // With a signal that is already aborted, nothing may reach the server at all.
    await expect(apiGet("/a", { signal: AbortSignal.abort() })).rejects.toThrow();
    expect(server.seen).toHaveLength(0);
    await expect(apiGet("/a", { signal: AbortSignal.timeout(50) })).rejects.toMatchObject({
      name: "NetworkError",
    });
  });
});

describe("an unauthorized answer", () => {
  // Accepts only the token "fresh", so a request succeeds only after a renewal that gave the right
  // token.
  const onlyFresh = () =>
    server.answerWith(({ headers }) =>
      headers.some(([, value]) => value === "Bearer fresh")
        ? { status: 200, body: "1" }
        : { status: 401, body: { code: "EXPIRED" } },
    );
  // The pause keeps the renewal running while the other requests get their 401, so they have to
  // join it. The token is set before it is returned, as the client's current token is what later
  // requests carry.
  const refreshTo = (token: string) =>
    vi.fn(async () => {
      await new Promise((resolve) => setTimeout(resolve, 50));
      client.setBearerToken(token);
      return token;
    });

  it("to many requests at once refreshes the token once and repeats each once", async () => {
    onlyFresh();
    const refresh = refreshTo("fresh");
    client.setTokenRefresher(refresh);
    expect(await Promise.all([apiGet("/a"), apiPost("/b"), apiGet("/c")])).toEqual([1, 1, 1]);
    expect(refresh).toHaveBeenCalledTimes(1);
    // Three requests, each sent once with the old token and once with the new one, make six.
    expect(server.seen).toHaveLength(6);
    expect(unauthorized).not.toHaveBeenCalled();

    // A finished renewal may not be reused: the next expiry needs a second one.
    client.setBearerToken("expired again");
    await apiGet("/a");
    expect(refresh).toHaveBeenCalledTimes(2);
  });

  it("that comes after the refresh is only repeated", async () => {
    client.setBearerToken("old");
    const refresh = refreshTo("fresh");
    client.setTokenRefresher(refresh);
    server.answerWith(({ headers }) => {
      if (headers.some(([, value]) => value === "Bearer fresh")) return { status: 200, body: "1" };
      // The token changes while the 401 is on its way, as if another request had renewed it. The
      // client finds a newer token than the one it sent and needs no renewal of its own.
      client.setBearerToken("fresh");
      return { status: 401 };
    });
    expect(await apiGet("/a")).toBe(1);
    expect(refresh).not.toHaveBeenCalled();
  });

  it("never lets the next person send what the last one began", async () => {
    client.setBearerToken("first");
    client.setTokenRefresher(refreshTo("fresh"));
    server.answerWith(() => {
      // Passing through null marks a sign-out, which sets this apart from a renewal. Repeating the
      // request now would send it in the name of another user.
      client.setBearerToken(null);
      client.setBearerToken("second");
      return { status: 401 };
    });
    await expect(apiPost("/a")).rejects.toThrow("Сеть недоступна");
    expect(server.seen).toHaveLength(1);
  });

  it("that ends in a sign-out isn't told to the next person", async () => {
    onlyFresh();
    client.setBearerToken("first");
    // Here the change of user happens during the renewal. The first user's request fails as a
    // network error, not as a 401 that would concern the second.
    client.setTokenRefresher(async () => {
      client.setBearerToken(null);
      client.setBearerToken("second");
      return null;
    });
    await expect(apiPost("/a")).rejects.toMatchObject({ name: "NetworkError" });
    expect(server.seen).toHaveLength(1);
  });

  it("to the repeated request ends the session", async () => {
    onlyFresh();
    client.setTokenRefresher(refreshTo("useless"));
    await expect(apiGet("/a")).rejects.toMatchObject({ status: 401, code: "EXPIRED" });
    // One renewal and one repeat are the limit; a second 401 is passed on instead of starting a
    // loop.
    expect(server.seen).toHaveLength(2);
    expect(unauthorized).toHaveBeenCalledTimes(1);
  });

  it("counts as none while the session lives on without a new token", async () => {
    // The refresher gives null here but the token stays, so the session isn't over and the failure
    // may be temporary. In the next test there is no token, and the 401 reaches the caller.
    client.setBearerToken("old");
    onlyFresh();
    await expect(apiGet("/a")).rejects.toMatchObject({ name: "NetworkError" });
  });

  it("is left to the session store when there is no new token", async () => {
    onlyFresh();
    await expect(apiGet("/a")).rejects.toMatchObject({ status: 401 });
    client.setTokenRefresher(() => Promise.reject(new Error("storage")));
    // An error of the refresher itself goes to the caller unchanged. Two requests seen in all
    // means that neither was repeated.
    await expect(apiGet("/a")).rejects.toThrow("storage");
    expect(server.seen).toHaveLength(2);
    expect(unauthorized).not.toHaveBeenCalled();
  });

  // The first option only turns off the renewal, so the 401 is still announced; the second one
  // silences that too.
  it.each([
    [{ skipAutoRefresh: true }, 1],
    [{ skipAutoRefresh: true, skipUnauthorizedRedirect: true }, 0],
  ])("with %j is not answered by a refresh", async (options, announced) => {
    onlyFresh();
    const refresh = refreshTo("fresh");
    client.setTokenRefresher(refresh);
    await expect(apiGet("/a", options)).rejects.toMatchObject({ status: 401 });
    expect(refresh).not.toHaveBeenCalled();
    expect(unauthorized).toHaveBeenCalledTimes(announced);
  });
});
