import { useNavigation } from "@react-navigation/native";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "../dialog/dialogStore";

/**
 * Shows a failure in a dialog if the user has already left the screen: otherwise they would think
 * that the action had succeeded.
 */
export function useTellAway() {
  const navigation = useNavigation();
  const userId = useAuthStore(({ user }) => user?.id);
  return (title: string, text: string): void => {
    // Another person may have signed in meanwhile: the failure isn't theirs.
    const isSamePerson = useAuthStore.getState().user?.id === userId;
    if (isSamePerson && !navigation.isFocused()) AppDialog.alert(title, text);
  };
}
