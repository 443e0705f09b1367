import type { LegalParams } from "#/navigation/params";
import { modal, type Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";

/** For every stack in which the user can read the legal documents. */
export const legalRoutes: Routes<LegalParams> = {
  LegalDocs: screen(() => import("#/screens/settings/legal/LegalDocsScreen"), "LegalDocsScreen"),
  PolicyDoc: screen(
    () => import("#/screens/settings/legal/PolicyDocScreen"),
    "PolicyDocScreen",
    modal,
  ),
};
