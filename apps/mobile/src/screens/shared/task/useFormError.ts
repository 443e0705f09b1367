import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { AppDialog } from "../../../ui/dialog/dialogStore";

/**
 * What a form says of its failure. On a slow network the person may have gone on by then: they
 * read it in a dialog, or they would take the thing for done.
 */
export function useFormError(title: string) {
  const navigation = useNavigation();
  const [error, setError] = useState<string | null>(null);
  const tell = (text: string) => {
    setError(text);
    if (!navigation.isFocused()) AppDialog.alert(title, text);
  };
  return { error, tell, clear: () => setError(null) };
}
