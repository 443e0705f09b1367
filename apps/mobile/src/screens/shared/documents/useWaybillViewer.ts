import { Keyboard } from "react-native";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";

type Document = WorkingParams["Waybill"]["document"];

export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

/** Opens a waybill on a screen of its own. Throws if the server gave no web address. */
export function useWaybillViewer(title = "ТН по задаче") {
  const navigation = useStack<WorkingParams>();
  const open = (document: Document): void => {
    if (!isWebAddress(document.downloadUrl)) throw new Error("Недопустимая ссылка на накладную");
    Keyboard.dismiss();
    navigation.navigate("Waybill", { document, title });
  };
  return { open };
}
