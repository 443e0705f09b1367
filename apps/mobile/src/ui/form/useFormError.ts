import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useAuthStore } from "../../session/session";
import { AppDialog } from "../dialog/dialogStore";

/**
 * What a form says of its failure. On a slow network the person may have gone on by then: they
 * read it in a dialog, or they would take the thing for done.
 */
export function useFormError(title: string) {
  const navigation = useNavigation();
  const userId = useAuthStore(({ user }) => user?.id);
  const [error, setError] = useState<string | null>(null);
  const tell = (text: string) => {
    setError(text);
    // Whoever has signed in since has nothing to do with it.
    const isSamePerson = useAuthStore.getState().user?.id === userId;
    if (isSamePerson && !navigation.isFocused()) AppDialog.alert(title, text);
  };
  return { error, tell, clear: () => setError(null) };
}
