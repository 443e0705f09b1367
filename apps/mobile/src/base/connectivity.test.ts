import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { type Answer, startTestServer } from "#/testing/server";

const foreground = vi.hoisted(() => ({
  active: true,
  tell: (_active: boolean) => {},
}));
vi.mock("#/platform/system/appState", () => ({
  appState: {
    isActive: () => foreground.active,
    onChange: (listener: (active: boolean) => void) => {
      foreground.tell = (active) => {
        foreground.active = active;
        listener(active);
      };
      return () => {
        foreground.tell = () => {};
      };
    },
  },
}));

const server = await startTestServer();
vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", `${server.origin}/api/v1`);
const {
  healthAddress,
  markRequestAnswered,
  markRequestLost,
  onBackOnline,
  probeBackendNow,
  startReachabilityWatchdog,
  useConnectivity,
} = await import("./connectivity");
const isReachable = () => useConnectivity.getState().backendReachable;

afterAll(() => server.stop());

it.each(["https://x.ru/api/v1", "https://x.ru/api/v1/", "https://x.ru/api/v12"])(
  "finds the health probe beside %s",
  (base) => expect(healthAddress(base)).toBe("https://x.ru/health"),
);

it.each<[Answer, boolean]>([
  [{ status: 200, body: { status: "ok" } }, true],
  [{ status: 503, body: "<html>" }, true],
  [{ status: 200, body: "<html>" }, false],
  [{ status: 200, body: "null" }, false],
  [{ status: 200, body: { status: "starting" } }, false],
  ["drop", false],
])("takes the answer %j to the probe for reachable: %s", async (answer, reachable) => {
  server.answerWith(() => answer);
  useConnectivity.getState().setBackendReachable(!reachable);
  probeBackendNow();
  await vi.waitFor(() => expect(isReachable()).toBe(reachable));
  expect(server.seen[0]).toMatchObject({ method: "GET", url: "/health" });
});

it("notifies nobody when nothing has changed", () => {
  const listener = vi.fn();
  const stop = useConnectivity.subscribe(listener);
  const { netConnected, setNetConnected } = useConnectivity.getState();
  setNetConnected(netConnected);
  expect(listener).not.toHaveBeenCalled();
  setNetConnected(!netConnected);
  setNetConnected(netConnected);
  expect(listener).toHaveBeenCalledTimes(2);
  stop();
});

describe("the watchdog", () => {
  // When each probe was sent, in seconds since the test's start, and what the probes are answered.
  const probes: number[] = [];
  let answers: "ok" | "nothing" = "ok";
  let start = Date.now();
  let stop = () => {};

  async function secondsPass(seconds: number) {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
  }

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ["Date", "setInterval", "clearInterval"] });
    probes.length = 0;
    answers = "ok";
    foreground.active = true;
    useConnectivity.setState({ netConnected: true, backendReachable: true });
    start += 3_600_000;
    vi.setSystemTime(start);
  });

  afterEach(() => {
    stop();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  function watch() {
    vi.stubGlobal("fetch", async () => {
      probes.push((Date.now() - start) / 1000);
      if (answers === "nothing") throw new TypeError("no network");
      return new Response('{"status":"ok"}');
    });
    stop = startReachabilityWatchdog();
  }

  it("probes only after a silence, which is shorter while the backend is away", async () => {
    watch();
    await secondsPass(12);
    markRequestAnswered();
    await secondsPass(17);
    expect(probes).toEqual([0]);
    await secondsPass(1);
    expect(probes).toEqual([0, 30]);

    answers = "nothing";
    await secondsPass(15);
    expect(isReachable()).toBe(false);
    await secondsPass(10);
    expect(probes).toEqual([0, 30, 45, 50, 55]);
    stop();
    await secondsPass(60);
    expect(probes).toHaveLength(5);
  });

  it("trusts the probe less with each lost request, until the network is another", async () => {
    watch();
    const returns: number[] = [];
    const unfollow = onBackOnline(() => {
      returns.push((Date.now() - start) / 1000);
      markRequestLost(Date.now());
    });
    await secondsPass(1);
    markRequestLost(Date.now());
    await secondsPass(199);
    expect(returns).toEqual([5, 15, 35, 75, 135, 195]);

    answers = "nothing";
    await secondsPass(5);
    answers = "ok";
    await secondsPass(5);
    expect(returns.at(-1)).toBe(210);

    // From a bad Wi-Fi to the mobile network: the phone stays connected.
    useConnectivity.getState().setNetConnected(true);
    await secondsPass(5);
    expect(returns.at(-1)).toBe(215);
    unfollow();
  });

  it("isn't misled by requests that hang on after the line has come back", async () => {
    watch();
    const began = Date.now();
    await secondsPass(20);
    markRequestAnswered();
    await secondsPass(10);
    markRequestLost(began);
    expect(isReachable()).toBe(true);

    // One address alone hangs: each time the next probe ends the offline state.
    for (let turn = 0; turn < 3; turn += 1) {
      await secondsPass(30);
      markRequestLost(Date.now() - 30_000);
      expect(isReachable()).toBe(false);
      await secondsPass(5);
      expect(isReachable()).toBe(true);
    }
  });

  it("goes on asking when the clock is set back", async () => {
    watch();
    await secondsPass(1);
    useConnectivity.getState().setBackendReachable(false);
    vi.setSystemTime(start - 3_600_000);
    await secondsPass(5);
    expect(probes).toHaveLength(2);
    expect(isReachable()).toBe(true);
  });

  it("rests in the background and without a network", async () => {
    watch();
    foreground.tell(false);
    await secondsPass(31);
    expect(probes).toEqual([0]);
    foreground.tell(true);
    expect(probes).toEqual([0, 31]);
    useConnectivity.getState().setNetConnected(false);
    await secondsPass(60);
    expect(probes).toHaveLength(2);
  });
});
