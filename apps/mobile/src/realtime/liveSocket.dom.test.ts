/*
 * Drives a LiveSocket through its states with a fake socket and a controlled clock. Before each
 * test a fresh instance is started for "me", which opens the first socket, so the counts of opened
 * sockets begin at 1. The tests then play the server by delivering frames or closing the last
 * socket, and measure when the next one opens. After each test the socket is stopped, and no timer
 * may be left over.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { setForeground, TestSocket } from "#/testing/socket";

// Static imports run before this statement, so the module under test is loaded by a dynamic import
// after it; otherwise it could be evaluated before the address is set.
vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", "https://quorvel.test/api/v1");
const { LiveSocket } = await import("./liveSocket");

const opened = () => TestSocket.opened.length;
const { last } = TestSocket;

const tokens = { getToken: vi.fn(), refreshToken: vi.fn() };
const onFrame = vi.fn();
const onEnding = vi.fn();
const warn = vi.spyOn(console, "warn");
let live: InstanceType<typeof LiveSocket>;

beforeEach(() => {
  TestSocket.install();
  warn.mockReset().mockImplementation(() => {});
  // The slash shows whether the token is encoded in the address. "cret" stands on its far side, so
  // the check after each test finds the token in the diagnostics in plain or encoded form.
  tokens.getToken.mockReset().mockReturnValue("se/cret");
  tokens.refreshToken.mockReset().mockResolvedValue("new");
  onFrame.mockReset();
  onEnding.mockReset();
  live = new LiveSocket({ name: "test", channel: "user", tokens, onFrame, onEnding });
  live.start("me");
});
afterEach(() => {
  live.stop();
  expect(vi.getTimerCount()).toBe(0);
  expect(JSON.stringify(warn.mock.calls)).not.toContain("cret");
});

/** A connection that the server doesn't cut at once. */
function hold(): void {
  // "connected" starts the 30-second wait for a ping. The pong that follows it resets the failure
  // count and permits another token renewal; "connected" alone does neither.
  last().hear({ type: "connected" });
  vi.advanceTimersByTime(30_000);
  last().hear({ type: "pong" });
}

/** How long it takes until the next socket opens. */
function pauseBeforeNext(): number {
  // Time moves in steps of 100 ms, so that is the precision of the result. If nothing opens, the
  // loop ends after 60 seconds and returns 60,000.
  const before = opened();
  const start = Date.now();
  while (opened() === before && Date.now() - start < 60_000) vi.advanceTimersByTime(100);
  return Date.now() - start;
}

it("opens the user's channel with the encoded token", () => {
  expect(last().url).toBe("wss://quorvel.test/api/v1/ws/user/me?token=se%2Fcret");
});

it("waits longer after every failure, and anew once a connection has lasted", () => {
  // Five pauses come from the table; from the sixth failure on the longest one applies.
  const pauses = Array.from({ length: 7 }, () => {
    last().onclose({});
    return pauseBeforeNext();
  });
  expect(pauses).toEqual([1_000, 2_000, 4_000, 8_000, 16_000, 30_000, 30_000]);
  // Being accepted isn't enough to shorten the pause: without a pong the failure count stands, and
  // the next wait is 30 seconds again. After `hold` it starts from 1 second.
  last().hear({ type: "connected" });
  last().onclose({ code: 1001 });
  expect(pauseBeforeNext()).toBe(30_000);
  hold();
  last().onclose({ code: 1001 });
  expect(pauseBeforeNext()).toBe(1_000);
});

it("takes a socket that cannot be made, or never gets ready, for a lost one", () => {
  // The first loss sets a pause of 1 second. The attempt after it fails while the socket is being
  // made and counts as the second loss, hence 2 seconds. The socket that opens then never says
  // "connected": 30 seconds of patience pass before the third pause of 4 seconds.
  TestSocket.broken = true;
  last().onclose({});
  vi.advanceTimersByTime(1_000);
  TestSocket.broken = false;
  expect(pauseBeforeNext()).toBe(2_000);
  expect(pauseBeforeNext()).toBe(30_000 + 4_000);
});

describe("the heartbeat", () => {
  it("goes on while it is answered, once in 30 seconds also after a reconnection", () => {
    last().onclose({});
    vi.advanceTimersByTime(1_000);
    last().hear({ type: "connected" });
    // The number of pings must equal the number of beats. A timer left from the first socket, or a
    // pong that didn't replace the 15-second timer, would break this.
    for (let beat = 1; beat <= 3; beat += 1) {
      vi.advanceTimersByTime(30_000);
      expect(last().sent).toEqual(Array(beat).fill('{"type":"ping"}'));
      last().hear({ type: "pong" });
    }
    expect(opened()).toBe(2);
    // Pongs are kept from `onFrame`; only the greeting gets through.
    expect(onFrame.mock.calls).toEqual([[{ type: "connected" }]]);
  });

  it("gives the socket up when the answer takes 15 seconds", () => {
    const silent = last();
    silent.hear({ type: "connected" });
    // The ping goes out at 30,000 ms and the patience for its answer ends 15,000 ms later, so the
    // limit is exactly 45,000.
    vi.advanceTimersByTime(44_999);
    expect(silent.closed).toBe(false);
    vi.advanceTimersByTime(1);
    expect(silent.closed).toBe(true);
    expect(pauseBeforeNext()).toBe(1_000);
  });
});

describe("a refused token", () => {
  // The renewal is asynchronous. Advancing by 0 ms lets its promises settle without reaching any
  // later timer.
  const refuse = () => {
    last().onclose({ code: 4401, reason: "UNAUTHORIZED" });
    return vi.advanceTimersByTimeAsync(0);
  };

  it("is renewed once, and again only after the renewed one was good", async () => {
    // The mocked `getToken` keeps returning the same text, so every refusal here concerns the
    // current token. The pong in `hold` allows the second renewal; the third refusal follows a
    // mere "connected", so the socket rests and no timer brings it back.
    await refuse();
    expect(opened()).toBe(2);
    hold();
    await refuse();
    expect(opened()).toBe(3);
    last().hear({ type: "connected" });
    await refuse();
    await vi.advanceTimersByTimeAsync(600_000);
    expect(opened()).toBe(3);
    expect(tokens.refreshToken).toHaveBeenCalledTimes(2);
  });

  it("that a request has renewed meanwhile is renewed only if it is refused again", async () => {
    // The stored token now differs from the one the socket was opened with, so the socket
    // reconnects with it at once. That doesn't count as a renewal, which leaves one for the next
    // refusal.
    tokens.getToken.mockReturnValue("new");
    await refuse();
    expect(last().url).toContain("token=new");
    expect(tokens.refreshToken).not.toHaveBeenCalled();
    await refuse();
    expect(tokens.refreshToken).toHaveBeenCalledOnce();
    expect(opened()).toBe(3);
  });

  it.each([
    ["gives nothing", () => Promise.resolve(null)],
    ["fails", () => Promise.reject(new Error())],
  ])("whose renewal %s is tried again while the session lives", async (_, refresh) => {
    // `getToken` still returns a token, so the session is taken to live and the renewal is
    // followed by an ordinary pause of 1 second.
    tokens.refreshToken.mockImplementationOnce(refresh);
    await refuse();
    expect(opened()).toBe(1);
    await vi.advanceTimersByTimeAsync(1_000);
    expect(opened()).toBe(2);

    // Here the session ends during the renewal. With no token left the socket rests, and only the
    // return to the foreground makes it look for one again.
    tokens.refreshToken.mockImplementationOnce(() => {
      tokens.getToken.mockReturnValue(null);
      return refresh();
    });
    await refuse();
    await vi.advanceTimersByTimeAsync(600_000);
    expect(opened()).toBe(2);
    tokens.getToken.mockReturnValue("new");
    setForeground(false);
    setForeground(true);
    expect(opened()).toBe(3);
  });

  it("whose renewal comes after a stop opens nothing", async () => {
    let renew = (_token: string) => {};
    // The promise stays pending until `renew` is called, so that the stop falls between the
    // request and its answer. Stopping changes the turn, by which the late answer is recognised
    // and dropped.
    tokens.refreshToken.mockReturnValueOnce(new Promise((resolve) => (renew = resolve)));
    await refuse();
    live.stop();
    renew("new");
    await vi.advanceTimersByTimeAsync(600_000);
    expect(opened()).toBe(1);
  });
});

it.each([
  [4429, "", "tooMany"],
  [4401, "TASK_TERMINATED", "terminated"],
])("stays closed after %i %s", (code, reason, ending) => {
  last().onclose({ code, reason });
  // Stopping also ends the watch on the application's state, so neither the return to the
  // foreground nor a direct call revives the socket.
  setForeground(false);
  setForeground(true);
  live.reconnectNow();
  vi.advanceTimersByTime(600_000);
  expect(opened()).toBe(1);
  expect(onEnding.mock.calls).toEqual([[ending]]);
});

it("closes in the background and opens at once on return", () => {
  last().onclose({});
  setForeground(false);
  // In the background the pending attempt is cancelled, and the call does nothing because the
  // application isn't active.
  live.reconnectNow();
  vi.advanceTimersByTime(600_000);
  expect(opened()).toBe(1);
  setForeground(true);
  expect(opened()).toBe(2);
  setForeground(false);
  expect(last().closed).toBe(true);
});

it("skips the wait for the next attempt, but leaves an open socket alone", () => {
  // The call works only from the resting and waiting states. Here the socket is still connecting,
  // then connected, so both calls are ignored.
  live.reconnectNow();
  last().hear({ type: "connected" });
  live.reconnectNow();
  expect(opened()).toBe(1);
  last().onclose({});
  live.reconnectNow();
  expect(opened()).toBe(2);
});

it("doesn't listen to a socket that it has given up", () => {
  const old = last();
  live.start("somebody else");
  // The old socket is no longer the current one. If its 4429 counted, the new channel would be
  // stopped and the pause below would never end in a new socket.
  old.hear({ type: "connected" });
  old.onclose({ code: 4429 });
  expect(onFrame).not.toHaveBeenCalled();
  last().onclose({});
  expect(pauseBeforeNext()).toBe(1_000);
});

it("waits for a token", () => {
  tokens.getToken.mockReturnValue(null);
  // Starting drops the socket from the setup and rests without a timer, so the count stays at 1
  // until somebody asks for a connection.
  live.start("me");
  vi.advanceTimersByTime(600_000);
  expect(opened()).toBe(1);
  tokens.getToken.mockReturnValue("se/cret");
  live.reconnectNow();
  expect(opened()).toBe(2);
});

// In turn: text that isn't JSON, JSON that isn't an object, no type, a type that isn't text, and
// binary data.
it.each(["hello", "7", "{}", '{"type":1}', new ArrayBuffer(1)])(
  "ignores a frame like %s",
  (data) => {
    last().onmessage({ data });
    expect(onFrame).not.toHaveBeenCalled();
  },
);
