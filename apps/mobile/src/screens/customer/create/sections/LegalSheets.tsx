/*
 * Renders the form's legal sheets from one sheets object, whose sheet function supplies the props
 * for a given name. The links inside them use the handlers of that same object, and useDisclosures
 * adds further props to two of the sheets.
 */
import { CargoLiabilitySheet } from "../../legal/CargoLiabilitySheet";
import { LegalDisclosuresSheet } from "../../legal/LegalDisclosuresSheet";
import { ProhibitedCargoSheet } from "../../legal/ProhibitedCargoSheet";
import { StoredCardExplainerSheet } from "../../legal/StoredCardExplainerSheet";
import { useDisclosures } from "../../legal/useDisclosures";
import { useLegalSheet } from "../../legal/useLegalSheet";

/**
 * A new sheet needs its name here and an element below: the type lets show accept the name, but
 * doesn't make anything render it.
 */
type Name = "disclosures" | "storedCard" | "cargoLiability" | "prohibitedCargo";

export const useFormLegalSheets = () => useLegalSheet<Name>();
export type FormLegalSheets = ReturnType<typeof useFormLegalSheets>;

/** Belongs at the screen's root: the sheets cover all of it. */
export function LegalSheets({ sheets }: { sheets: FormLegalSheets }) {
  const { disclosuresSheet, storedCardSheet } = useDisclosures();
  const { sheet, onOpenAbout, onOpenOffer, onOpenRules } = sheets;
  // The handlers that the disclosures and cargo liability sheets have in common.
  const contract = { onOpenAbout, onOpenOffer };
  return (
    <>
      <LegalDisclosuresSheet {...sheet("disclosures")} {...contract} {...disclosuresSheet} />
      <StoredCardExplainerSheet
        {...sheet("storedCard")}
        onOpenOffer={onOpenOffer}
        {...storedCardSheet}
      />
      <CargoLiabilitySheet {...sheet("cargoLiability")} {...contract} />
      <ProhibitedCargoSheet
        {...sheet("prohibitedCargo")}
        onOpenAbout={onOpenAbout}
        onOpenRules={onOpenRules}
      />
    </>
  );
}
