import { CommonActions, useNavigation, useRoute } from "@react-navigation/native";

/**
 * Closes the caller's screen and no other. When a request ends, another screen may already lie on
 * top, and a second tap may come before the first one has shown its effect.
 */
export function useGoBack(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () => {
    const stack = navigation.getState();
    if (!stack?.routes.some((route) => route.key === key)) return;
    // Without a target the uppermost screen would close.
    navigation.dispatch({ ...CommonActions.goBack(), source: key, target: stack.key });
  };
}
