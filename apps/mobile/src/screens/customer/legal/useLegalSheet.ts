import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { Keyboard } from "react-native";

/**
 * Opens a screen's legal sheets, one at a time. A link first closes its sheet, so that going back
 * from the document leads to the screen and not to the sheet.
 */
export function useLegalSheet<Name extends string>() {
  const navigation = useNavigation();
  const [shown, setShown] = useState<Name | null>(null);
  const close = () => setShown(null);
  const leave = (open: () => void) => () => {
    close();
    open();
  };
  return {
    show: (name: Name) => {
      Keyboard.dismiss();
      setShown(name);
    },
    /** The props of the sheet with this name. */
    sheet: (name: Name) => ({ visible: shown === name, onClose: close }),
    onOpenAbout: leave(() => navigation.navigate("AboutQuorvel")),
    onOpenOffer: leave(() => navigation.navigate("PolicyDoc", { docType: "customer_offer" })),
    onOpenRules: leave(() =>
      navigation.navigate("PolicyDoc", { docType: "rules", title: "Правила платформы" }),
    ),
  };
}
