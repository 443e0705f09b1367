import type { LegalParams } from "#/navigation/params";
import { modal, type Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";

/** In every stack whose person has agreed to the documents, or is asked to. */
export const legalRoutes: Routes<LegalParams> = {
  LegalDocs: screen(() => import("#/screens/settings/legal/LegalDocsScreen"), "LegalDocsScreen"),
  PolicyDoc: screen(
    () => import("#/screens/settings/legal/PolicyDocScreen"),
    "PolicyDocScreen",
    modal,
  ),
};
