import { CommonActions, useNavigation, useRoute } from "@react-navigation/native";

/**
 * Leaves the caller's screen and no other. What it waited for may end when another screen lies above
 * it already, and a second tap may come before the first has shown.
 */
export function useGoBack(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => {
    const stack = navigation.getState();
    if (!stack?.routes.some((route) => route.key === key)) return;
    // Without a target the uppermost screen would go.
    navigation.dispatch({ ...CommonActions.goBack(), source: key, target: stack.key });
  };
}
