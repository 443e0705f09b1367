import type { Fcm, PushData } from "./fcm.types";

/*
 * The development server plays Google's part: it sends {type: "message" | "opened", data} over a
 * socket that carries this browser's push token. A notification that launches the application
 * stands in the page's address: ?push= and its data as base64url JSON.
 */

type Listener = (data: PushData | undefined) => void;
const listeners = { message: new Set<Listener>(), opened: new Set<Listener>() };

const TOKEN_KEY = "push-token";
const RECONNECT_MS = 2_000;

let connected = false;

function connect(token: string): void {
  connected = true;
  const server = new URL(process.env.EXPO_PUBLIC_API_BASE_URL ?? "/", location.href);
  const address = new URL(`/__control/push?token=${token}`, server.origin.replace(/^http/, "ws"));
  const socket = new WebSocket(address);
  let opened = false;
  socket.onopen = () => {
    opened = true;
  };
  socket.onmessage = ({ data }) => deliver(String(data));
  socket.onclose = () => {
    // A channel that never opened doesn't exist on this server, so it isn't tried again.
    if (opened) setTimeout(connect, RECONNECT_MS, token);
  };
}

function deliver(text: string): void {
  const { type, data } = JSON.parse(text) as { type: keyof typeof listeners; data?: PushData };
  for (const listener of listeners[type]) listener(data);
}

function subscribe(type: keyof typeof listeners, listener: Listener): () => void {
  listeners[type].add(listener);
  return () => {
    listeners[type].delete(listener);
  };
}

function takeLaunchData(): PushData | null {
  const address = new URL(location.href);
  const text = address.searchParams.get("push");
  if (text === null) return null;
  address.searchParams.delete("push");
  history.replaceState(history.state, "", address);
  const binary = atob(text.replaceAll("-", "+").replaceAll("_", "/"));
  const bytes = Uint8Array.from(binary, (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}

export const fcm: Fcm = {
  requestPermission: async () => {},
  async getToken() {
    const token = localStorage.getItem(TOKEN_KEY) ?? crypto.randomUUID();
    localStorage.setItem(TOKEN_KEY, token);
    if (!connected) connect(token);
    return token;
  },
  onTokenRefresh: () => () => {},
  onMessage: (listener) => subscribe("message", listener),
  onOpened: (listener) => subscribe("opened", listener),
  getInitialNotification: async () => takeLaunchData(),
};
