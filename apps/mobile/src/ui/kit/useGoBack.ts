import { useNavigation } from "@react-navigation/native";

/** Leaves the caller's screen and no other: a second tap may come before the first has shown. */
export function useGoBack(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) navigation.goBack();
  };
}
