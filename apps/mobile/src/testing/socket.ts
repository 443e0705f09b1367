/*
 * Puts a test in the place of the server behind a `WebSocket`: what the application sends piles up
 * in `sent`, and the test answers through `hear`. `install` must run before the application opens
 * a socket, and it also resets the static state that the sockets share.
 */
import { vi } from "vitest";

/** A socket whose other end is the test. */
export class TestSocket {
  static opened: TestSocket[] = [];
  static broken = false;
  static last = () => TestSocket.opened.at(-1) as TestSocket;

  /** Replaces the real sockets, with fake time and the application in the foreground. */
  static install() {
    TestSocket.opened = [];
    TestSocket.broken = false;
    vi.useFakeTimers();
    vi.spyOn(Math, "random").mockReturnValue(0);
    vi.stubGlobal("WebSocket", TestSocket);
    setForeground(true);
  }

  readonly sent: string[] = [];
  closed = false;
  onmessage = (_event: { data: unknown }) => {};
  onclose = (_event: { code?: number; reason?: string }) => {};

  constructor(readonly url: string) {
    // Throws before the socket is listed, so a failed attempt leaves `opened` as it was.
    if (TestSocket.broken) throw new Error(url);
    TestSocket.opened.push(this);
  }
  send(text: string) {
    this.sent.push(text);
  }
  close() {
    // `onclose` isn't called from here.
    this.closed = true;
  }
  hear(frame: { type: string; [field: string]: unknown }) {
    this.onmessage({ data: JSON.stringify(frame) });
  }
}

export function setForeground(active: boolean) {
  const value = active ? "visible" : "hidden";
  Object.defineProperty(document, "visibilityState", { configurable: true, value });
  document.dispatchEvent(new Event("visibilitychange"));
}
