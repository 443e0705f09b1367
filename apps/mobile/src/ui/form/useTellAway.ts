import { useNavigation } from "@react-navigation/native";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "../dialog/dialogStore";

/**
 * On a slow network a person may have gone on before something failed: they read it in a dialog, or
 * they would take the thing for done.
 */
export function useTellAway() {
  const navigation = useNavigation();
  const userId = useAuthStore(({ user }) => user?.id);
  return (title: string, text: string): void => {
    // Somebody else has signed in since: it isn't their failure.
    const isSamePerson = useAuthStore.getState().user?.id === userId;
    if (isSamePerson && !navigation.isFocused()) AppDialog.alert(title, text);
  };
}
