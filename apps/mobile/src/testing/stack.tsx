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

function Everything(props: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => descriptors[key]?.render())}
    </NavigationContent>
  );
}
const Stack = createNavigatorFactory(Everything)();

type ScreenProps<Hook> = { useHook: () => Hook; onDrawn: (key: string, hook: Hook) => void };

function Screen<Hook>({ useHook, onDrawn }: ScreenProps<Hook>) {
  onDrawn(useRoute().key, useHook());
  return null;
}

type OpenRoute = { name: string; params?: object };

/**
 * A stack of screens that draw nothing, for a hook that leads from one to another. The test
 * replaces "@react-navigation/native" by "@react-navigation/core", which loads without a bundler.
 */
export function openStack<Hook>(useHook: () => Hook, routes: OpenRoute[]) {
  /** What the hook last gave each screen, by the route's key. It stays when the screen is gone. */
  const hooks = new Map<string, Hook>();
  const navigation = createNavigationContainerRef<ParamListBase>();
  render(
    <BaseNavigationContainer ref={navigation} initialState={{ routes }}>
      <Stack.Navigator>
        {[...new Set(routes.map(({ name }) => name))].map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => <Screen useHook={useHook} onDrawn={(key, hook) => hooks.set(key, hook)} />}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>,
  );
  const routesNow = () => navigation.getRootState()?.routes ?? [];
  const keys = routesNow().map(({ key }) => key);
  return {
    /** Lets the screen that was opened at this place, from 0, use its hook. */
    on(at: number, call: (hook: Hook) => void) {
      const hook = hooks.get(keys[at] ?? "");
      if (hook === undefined) throw new Error(`No screen at ${at}`);
      act(() => call(hook));
    },
    names: () => routesNow().map(({ name }) => name),
  };
}
