/*
 * Checks when crash reporting starts and what its two handlers leave in a report. `start` loads a
 * fresh copy of the module for an endpoint and returns the settings passed to `crash.init`, and
 * the tests call the handlers from there.
 */
import { expect, it, vi } from "vitest";
import { crash } from "#/platform/system/crash";
import type { CrashEvent, CrashSettings } from "#/platform/system/crash.types";

const init = vi.spyOn(crash, "init");

/**
 * The reset clears the module's `started` flag, and `doMock` makes the new copy use the same spied
 * `crash` object. The endpoint has to be set before the import.
 */
async function start(endpoint: string): Promise<CrashSettings | undefined> {
  init.mockClear();
  vi.resetModules();
  vi.doMock("#/platform/system/crash", () => ({ crash }));
  vi.stubEnv("EXPO_PUBLIC_CRASH_REPORT_ENDPOINT", endpoint);
  const { initCrashReporting } = await import("./crash");
  initCrashReporting();
  // The second call must not start reporting again.
  initCrashReporting();
  expect(init.mock.calls.length).toBeLessThan(2);
  return init.mock.calls[0]?.[0];
}

it("starts once, and only with an endpoint", async () => {
  expect(await start("")).toBeUndefined();
  expect(await start("https://crash.example.ru/1")).toMatchObject({
    endpoint: "https://crash.example.ru/1",
    environment: "production",
    traceRate: 0.1,
  });
});

it("cleans every part of a report that may carry secrets", async () => {
  const settings = await start("https://crash.example.ru/1");
  const phone = "+79123456789";
  const event: CrashEvent = {
    message: phone,
    exception: { values: [{ value: phone }, {}] },
    breadcrumbs: [{ message: phone, data: { "http.query": "X-Amz-Signature=abc" } }, {}],
    request: { headers: { Authorization: "Bearer abc" }, data: `{"refreshToken":"abc"}` },
    user: { phone },
    tags: { note: phone },
    contexts: { session: { accessToken: "abc" } },
    extra: { pair: [{ refreshToken: "abc" }] },
    spans: [
      { description: "wss://x.ru/ws?token=abc", data: { "http.url": "https://x.ru/up?sign=abc" } },
    ],
  };
  // The handlers change the object in place and return nothing, so the test looks at its own
  // `event` afterwards.
  settings?.onEvent(event);
  // Secrets here contain "abc", so one pattern finds a leak in any part; a masked phone keeps just
  // its last four digits.
  expect(JSON.stringify(event)).not.toMatch(/abc|9123456789/);

  const breadcrumb = { message: phone, data: { phone, level: 3 } };
  settings?.onBreadcrumb(breadcrumb);
  expect(breadcrumb).toEqual({ message: "+7***6789", data: { phone: "[pii]", level: 3 } });
});
