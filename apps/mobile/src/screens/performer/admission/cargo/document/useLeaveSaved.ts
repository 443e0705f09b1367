/*
 * Gives the form a function for leaving after a save: back to the previous screen if it is one of
 * the two expected ones, otherwise by replacing this screen with the admission.
 */
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useNavigation, useRoute } from "@react-navigation/native";
import type { PerformerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useGoBack } from "#/ui/kit/useGoBack";

const comesFrom = ["PerformerCargoAdmission", "PerformerDocumentUpload"];

/** Leads to the application that the paper is for, even if a notification opened this screen. */
export function useLeaveSaved(subcategoryId: CargoSubcategory) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const goBack = useGoBack();
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  return () => {
    const routes = navigation.getState()?.routes ?? [];
    // If this route is the first one, the index is -1 and `below` is undefined, so the screen is
    // replaced.
    const below = routes[routes.findIndex((route) => route.key === key) - 1];
    if (below && comesFrom.includes(below.name)) goBack();
    else replaceSelf("PerformerCargoAdmission", { subcategoryId });
  };
}
