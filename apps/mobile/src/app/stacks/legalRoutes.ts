import type { LegalParams } from "./params";
import { modal, type Routes } from "./route";
import { screen } from "./screen";

/** In every stack whose person has agreed to the documents, or is asked to. */
export const legalRoutes: Routes<LegalParams> = {
  LegalDocs: screen(
    () => import("../../screens/settings/legal/LegalDocsScreen"),
    "LegalDocsScreen",
  ),
  PolicyDoc: screen(
    () => import("../../screens/settings/legal/PolicyDocScreen"),
    "PolicyDocScreen",
    modal,
  ),
};
