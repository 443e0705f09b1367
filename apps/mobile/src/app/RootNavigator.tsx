import type { TasksMyActiveRole } from "@quorvel/contract/task-lists";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { Fragment, useEffect } from "react";
import type { Route } from "#/navigation/route";
import { useActiveTaskCachePrefetch } from "#/offline/prefetch";
import { type Gate, gateOf } from "#/screens/gates/gate";
import { SplashScreen } from "#/screens/gates/SplashScreen";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useStackScreenOptions } from "#/ui/kit/stackScreenOptions";
import { authRoutes } from "./stacks/authRoutes";
import { customerRoutes } from "./stacks/customerRoutes";
import {
  blockedRoutes,
  modeChoiceRoutes,
  onboardingRoutes,
  waitlistRoutes,
} from "./stacks/entryRoutes";
import { observerRoutes } from "./stacks/observerRoutes";
import { performerRoutes } from "./stacks/performerRoutes";

type StackOfGate = {
  /** A function, so that a stack's routes and their texts are built when its gate opens. */
  routes: () => Readonly<Record<string, Route>>;
  /** For working modes: keeps the phone upright, and its tasks readable without a network. */
  role?: TasksMyActiveRole;
};

const stacks: Record<Exclude<Gate, "splash">, StackOfGate> = {
  signIn: { routes: () => authRoutes },
  blocked: { routes: () => blockedRoutes },
  waitlist: { routes: () => waitlistRoutes },
  onboarding: { routes: () => onboardingRoutes },
  modeChoice: { routes: () => modeChoiceRoutes },
  customer: { routes: () => customerRoutes, role: "customer" },
  performer: { routes: () => performerRoutes, role: "performer" },
  observer: { routes: () => observerRoutes },
};

/** Loads the first screen's code while the rest of the application still starts. */
export async function loadFirstScreen(): Promise<void> {
  const gate = gateOf(useAuthStore.getState());
  if (gate === "splash") return;
  const [first] = Object.values(stacks[gate].routes());
  // If this fails, the screen itself shows the failure when it opens, and can try again.
  await first?.load?.().catch(() => {});
}

const Stack = createNativeStackNavigator();

/** The sign-in state alone decides which stack is on screen. */
export function RootNavigator() {
  const gate = useAuthStore(gateOf);
  const isNamed = useAuthStore(({ user }) => Boolean(user?.firstName));
  const shared = useStackScreenOptions();
  // biome-ignore lint/correctness/useExhaustiveDependencies: close open dialogs when the user changes.
  useEffect(() => () => AppDialog.depart(), [gate]);
  if (gate === "splash") return <SplashScreen />;

  const { routes, role } = stacks[gate];
  const listed = Object.entries(routes()).filter(([name]) => name !== "Name" || !isNamed);
  return (
    <>
      {role && <ActiveTaskPrefetch key={role} role={role} />}
      <Stack.Navigator screenOptions={{ ...shared, ...(role && { orientation: "portrait" }) }}>
        {/* A new key closes all screens of the former stack and opens the first route. */}
        <Stack.Group navigationKey={gate}>
          {listed.map(([name, { screen, options }]) => (
            <Stack.Screen key={name} name={name} options={options}>
              {/* For another task the screen starts empty, without the text typed for the first. */}
              {({ route }) => <Fragment key={subjectOf(route.params)}>{screen}</Fragment>}
            </Stack.Screen>
          ))}
        </Stack.Group>
      </Stack.Navigator>
    </>
  );
}

/** The id of the task or ticket that a screen shows, if it has one. */
function subjectOf(params: object | undefined): string | undefined {
  const { taskId, ticketId }: { taskId?: string; ticketId?: string } = params ?? {};
  return taskId ?? ticketId;
}

function ActiveTaskPrefetch({ role }: { role: TasksMyActiveRole }) {
  useActiveTaskCachePrefetch(role);
  return null;
}
