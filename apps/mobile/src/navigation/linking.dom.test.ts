/*
 * Runs the link code against an imitation of the navigation container and of the system's links. A
 * test calls `launch`, then `show` to mount one stack after another, and compares `phone.opened`
 * with the screens it expects. `launch` must come first, because it loads the modules afresh and
 * registers the listeners that `show` and `openLink` call.
 */
import type { MeResponse } from "@quorvel/contract/me";
import { afterEach, beforeEach, expect, it, vi } from "vitest";

/**
 * The part of the navigation state that the link code reads: `routes` are the screens opened so
 * far, with `index` at the one on top, while `routeNames` are all that the stack could open.
 */
type Stack = { key: string; index: number; routes: { name: string }[]; routeNames: string[] };

/** Replaces the navigation container, and the system that passes links to the application. */
const phone = vi.hoisted(() => ({
  stack: undefined as Stack | undefined,
  stackChanged: () => {},
  launchLink: null as string | null,
  openLink: (_link: string) => {},
  opened: [] as [name: string, params: unknown][],
}));

vi.mock("@react-navigation/native", () => {
  // Navigating and pushing look the same here, so the tests see which screen opens but not by
  // which action.
  const action = (name: string, params: unknown) => ({ name, params });
  return {
    CommonActions: { navigate: action },
    StackActions: { push: action },
    createNavigationContainerRef: () => ({
      isReady: () => phone.stack !== undefined,
      getRootState: () => phone.stack,
      addListener: (_event: "state", listener: () => void) => {
        phone.stackChanged = listener;
        return () => {};
      },
      dispatch({ name, params }: ReturnType<typeof action>) {
        if (!phone.stack) throw new Error("No stack is mounted");
        phone.opened.push([name, params]);
        // The new screen goes on top with its parameters, because a following link is compared
        // with them.
        phone.stack.routes.push({ name, ...(params ? { params } : {}) });
        phone.stack.index += 1;
        // Reported inside the dispatch, so the link code is entered again before its first call
        // has returned.
        phone.stackChanged();
      },
    }),
  };
});

vi.mock("#/platform/system/links", () => ({
  links: {
    getInitial: async () => phone.launchLink,
    onLink(listener: (link: string) => void) {
      phone.openLink = listener;
      return () => {};
    },
  },
}));

/**
 * Routes of each stack; the first is on screen when the stack is mounted.
 */
const stacks = {
  signIn: ["PhoneEntry", "PolicyDoc"],
  blocked: ["Blocked"],
  onboarding: ["Name", "PdnConsent", "ModeChoice", "PolicyDoc"],
  customer: ["Home", "CustAccepted", "PolicyDoc", "QuorvelScan", "StaffNotifications"],
  performer: ["Tabs", "PerformerAccepted", "PolicyDoc", "QuorvelScan", "StaffNotifications"],
};

const TASK = "0b0d5e0a-1111-4222-8333-444455556666";
const OTHER_TASK = "0b0d5e0a-1111-4222-8333-444455557777";

async function launch(link: string | null = null) {
  phone.launchLink = link;
  // The waiting link and the outside scheme live in module variables, so each test needs fresh
  // modules. The session must be imported after this too, or it would be another store than the
  // one the link code reads.
  vi.resetModules();
  const linking = await import("./linking");
  const { useAuthStore } = await import("#/session/session");
  linking.startLinks();
  // Lets the callback of `getInitial` run, so the launching link is already waiting when `launch`
  // returns.
  await Promise.resolve();

  const show = (name: keyof typeof stacks, id = "1") => {
    const defaultMode = name === "customer" || name === "performer" ? name : null;
    const user = name === "signIn" ? null : ({ id, defaultMode } as MeResponse);
    // The user is set before the stack is reported, because the link code reads the mode and the
    // id at that moment.
    useAuthStore.setState({ user });
    const [first = ""] = stacks[name];
    phone.stack = { key: name, index: 0, routes: [{ name: first }], routeNames: stacks[name] };
    phone.stackChanged();
  };
  return { ...linking, show };
}

beforeEach(() => {
  // Without a stack the container isn't ready, as while the splash screen is shown.
  phone.stack = undefined;
  phone.opened = [];
});
afterEach(() => vi.unstubAllEnvs());

it("keeps the launching link through the splash screen, the sign-in and the onboarding", async () => {
  const { show } = await launch(`quorvel://tasks/${TASK}/accepted`);
  show("signIn");
  show("onboarding");
  expect(phone.opened).toEqual([]);
  show("customer");
  expect(phone.opened).toEqual([["CustAccepted", { taskId: TASK }]]);
  // Mounting the stack again shows that the link was used up the first time.
  show("customer");
  expect(phone.opened).toHaveLength(1);
});

it("keeps a blocked user's link for that user, not for the next one", async () => {
  const { show } = await launch("quorvel://scan");
  // Ties the waiting link to user "1". The sign-in stack has no user and leaves that tie alone,
  // and user "2" then makes the link drop, so it is gone when "1" returns.
  show("blocked");
  show("signIn");
  show("customer", "2");
  show("signIn");
  show("customer");
  expect(phone.opened).toEqual([]);

  show("blocked");
  phone.openLink("quorvel://scan");
  show("signIn");
  show("customer");
  expect(phone.opened).toEqual([["QuorvelScan", {}]]);
});

it("lets no link skip a step of the onboarding", async () => {
  const { show } = await launch("quorvel://onboard/mode");
  // This stack has both routes, so a check of its route names alone would let them open.
  show("onboarding");
  phone.openLink("quorvel://onboard/pdn");
  expect(phone.opened).toEqual([]);
});

it("opens a screen at once if the sign-in stack has it", async () => {
  const { show } = await launch();
  show("signIn");
  phone.openLink("quorvel://legal/rules");
  expect(phone.opened).toEqual([["PolicyDoc", { docType: "rules" }]]);
});

it("keeps only the last link, and none of another site", async () => {
  const { show } = await launch("quorvel://scan");
  phone.openLink("quorvel://staff-notifications/");
  // A foreign link is turned away before it could replace the waiting one.
  phone.openLink("https://example.org/scan");
  show("performer");
  expect(phone.opened).toEqual([["StaffNotifications", {}]]);
});

it("forgets a link that the user's mode has no screen for", async () => {
  const { show } = await launch(`quorvel://perf/tasks/${TASK}/accepted`);
  // The customer's home stack is the last place where the route could appear, so the link is
  // dropped, not kept. Both modes use the same user id, so a change of user isn't the cause.
  show("customer");
  show("performer");
  expect(phone.opened).toEqual([]);
});

it("chooses a waiting link's screen by the mode of the user who signs in", async () => {
  const { show, openDeepLink } = await launch();
  // The function runs again at each attempt: at the sign-in the mode is null, and only later
  // "performer".
  openDeepLink((mode) => `quorvel://${mode === "performer" ? "perf/" : ""}tasks/${TASK}/accepted`);
  show("signIn");
  show("performer");
  expect(phone.opened).toEqual([["PerformerAccepted", { taskId: TASK }]]);
});

it("opens a new screen for another task, but none for the task on screen", async () => {
  const { show } = await launch();
  show("customer");
  for (const taskId of [TASK, TASK, OTHER_TASK])
    phone.openLink(`quorvel://tasks/${taskId}/accepted`);
  // The second link equals the screen on top in name and `taskId`, so three links open two
  // screens.
  expect(phone.opened).toEqual([
    ["CustAccepted", { taskId: TASK }],
    ["CustAccepted", { taskId: OTHER_TASK }],
  ]);
});

it("opens the current document when an earlier edition is on screen", async () => {
  const { show } = await launch();
  show("customer");
  phone.openLink("quorvel://legal/rules?version=1.0");
  // This link has no `version`, but the screen on top does. Comparing only the link's own
  // parameters would take the two for the same screen.
  phone.openLink("quorvel://legal/rules");
  expect(phone.opened).toEqual([
    ["PolicyDoc", { docType: "rules", version: "1.0" }],
    ["PolicyDoc", { docType: "rules" }],
  ]);
});

it("accepts the demo build's scheme only in links from outside", async () => {
  // Must precede `launch`, because the scheme is worked out when the module loads.
  vi.stubEnv("EXPO_PUBLIC_APP_ENV", "staging");
  const { show, navigateToDeepLink } = await launch("quorvel-demo://scan/");
  show("customer");
  expect(phone.opened).toEqual([["QuorvelScan", {}]]);
  // Only links from the system have their scheme rewritten; this call passes the link on as it
  // stands.
  navigateToDeepLink("quorvel-demo://staff-notifications");
  expect(phone.opened).toHaveLength(1);
});

it("doesn't keep a link that should open at once or never", async () => {
  const { show, navigateToDeepLink } = await launch();
  // No stack is mounted yet, and unlike `openDeepLink` this call leaves nothing waiting.
  navigateToDeepLink("quorvel://scan");
  show("customer");
  expect(phone.opened).toEqual([]);
});
