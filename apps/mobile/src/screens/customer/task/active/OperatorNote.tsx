/*
 * Shows a legal note with a link to the customer's offer document, provided the disclosures name
 * an operator role.
 */
import { legal } from "#/i18n/ru/legal";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { useDisclosures } from "../../legal/useDisclosures";

/** Tells with whom the customer has the contract. */
export function OperatorNote() {
  const navigation = useStack<CustomerStackParams>();
  const { operatorRole } = useDisclosures();
  // The role only switches the note on. Its value isn't shown, and the text is the same for each
  // role.
  if (!operatorRole) return null;
  return (
    <InfoBanner
      text={legal.operator_disclaimer}
      linkLabel={legal.read_more}
      onLinkPress={() => navigation.navigate("PolicyDoc", { docType: "customer_offer" })}
      testID="cust-performer-legal-disclaimer"
    />
  );
}
