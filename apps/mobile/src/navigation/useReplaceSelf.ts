import {
  CommonActions,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from "@react-navigation/native";

/**
 * Replaces the caller's screen with another one, also while other screens cover it. Only the first
 * call works; later ones give false, as the caller's screen is gone. If the new screen is already
 * next to the caller's, the caller's is just removed.
 */
export function useReplaceSelf<Stack extends ParamListBase>() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return <Name extends Extract<keyof Stack, string>>(name: Name, params: Stack[Name]): boolean => {
    const stack = navigation.getState();
    const at = stack?.routes.findIndex((route) => route.key === key) ?? -1;
    if (!stack || at < 0) return false;
    const target = stack.key;
    const isThere = [stack.routes[at - 1], stack.routes[at + 1]].some(
      (route) => route?.name === name && sameValues(route.params, params),
    );
    if (isThere) {
      const routes = stack.routes.filter((route) => route.key !== key);
      const rest = { ...stack, routes, index: routes.length - 1 };
      navigation.dispatch({ ...CommonActions.reset(rest), target });
    } else {
      navigation.dispatch({ ...StackActions.replace(name, params), source: key, target });
    }
    return true;
  };
}

function sameValues(one: object = {}, other: object = {}): boolean {
  const values = new Map(Object.entries(one));
  const others = Object.entries(other);
  return others.length === values.size && others.every(([name, at]) => values.get(name) === at);
}
