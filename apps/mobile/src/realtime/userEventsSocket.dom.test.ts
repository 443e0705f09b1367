import { beforeEach, expect, it, vi } from "vitest";
import { TestSocket } from "#/testing/socket";

vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", "https://quorvel.test/api/v1");
const { UserEventsWs } = await import("./userEventsSocket");

beforeEach(() => {
  TestSocket.install();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

it("tells of missed events after every break, also one before the first connection", () => {
  const onReconnect = vi.fn();
  const connect = () => TestSocket.last().hear({ type: "connected" });
  const breakOff = () => {
    TestSocket.last().onclose({});
    vi.advanceTimersByTime(1_000);
  };
  const listen = () => {
    const ws = new UserEventsWs({ getToken: () => "token", refreshToken: async () => null });
    ws.onReconnect(onReconnect);
    ws.start("me");
    return ws;
  };

  const quick = listen();
  connect();
  expect(onReconnect).not.toHaveBeenCalled();
  breakOff();
  connect();
  expect(onReconnect).toHaveBeenCalledTimes(1);
  quick.stop();

  const late = listen();
  breakOff();
  connect();
  expect(onReconnect).toHaveBeenCalledTimes(2);
  late.stop();
});
