import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  createNavigatorFactory,
  type ParamListBase,
  StackRouter,
  useNavigationBuilder,
  useRoute,
} from "@react-navigation/core";
import { act, render } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, it, vi } from "vitest";

// The same navigation without the parts that draw, which only a bundler can load.
vi.mock("@react-navigation/native", () => import("@react-navigation/core"));
const { useReplaceSelf } = await import("./useReplaceSelf");

type Params = { Home: undefined; Accepted: { taskId: string }; Done: { taskId: string } };

/** What each open screen would call, by its route's key; also after the screen is gone. */
const replaceSelf = new Map<string, ReturnType<typeof useReplaceSelf<Params>>>();

function Screen() {
  replaceSelf.set(useRoute().key, useReplaceSelf<Params>());
  return null;
}

function Everything(props: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => descriptors[key]?.render())}
    </NavigationContent>
  );
}
const Stack = createNavigatorFactory(Everything)();

function open(...routes: { name: keyof Params; params?: object }[]) {
  const navigation = createNavigationContainerRef<ParamListBase>();
  render(
    <BaseNavigationContainer ref={navigation} initialState={{ routes }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Screen} />
        <Stack.Screen name="Accepted" component={Screen} />
        <Stack.Screen name="Done" component={Screen} />
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  const routesNow = () => navigation.getRootState()?.routes ?? [];
  const keys = routesNow().map(({ key }) => key);
  return {
    replace: (at: number, name: keyof Params, params?: { taskId: string }) =>
      act(() => replaceSelf.get(keys[at] ?? "")?.(name, params)),
    names: () => routesNow().map(({ name }) => name),
  };
}

const task = { taskId: "1" };
const home = { name: "Home" } as const;
const accepted = { name: "Accepted", params: task } as const;

it("takes the caller's own place below other screens, and only once", () => {
  const stack = open(home, accepted, { name: "Done", params: { taskId: "2" } });
  stack.replace(1, "Done", task);
  expect(stack.names()).toEqual(["Home", "Done", "Done"]);
  stack.replace(1, "Home");
  expect(stack.names()).toEqual(["Home", "Done", "Done"]);
});

it("leaves no screen twice in a row", () => {
  const stack = open(home, accepted);
  stack.replace(1, "Home");
  expect(stack.names()).toEqual(["Home"]);
});
