import { isValidInn } from "@quorvel/contract/inn";
import { useState } from "react";
import { prepareBusinessIdentity, useBusinessIdentityChange } from "#/api/businessIdentity";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import { TaxVerificationScreen } from "#/screens/shared/tax/TaxVerificationScreen";
import { digitsOf } from "#/ui/form/typed";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { Section } from "#/ui/kit/Section";
import { BusinessPage } from "../BusinessPage";
import { IdentityOutdated, type IdentityQuery } from "./IdentityOutdated";

type Props = {
  query: IdentityQuery;
  /** The taxpayer number of the rejected or withdrawn application. */
  formerInn?: string;
  /** Called when the new application exists as a draft. */
  onPrepared?: () => void;
  onBack: () => void;
};

/** Asks for the business's taxpayer number, then for the customer's passport. */
export function StartForm({ query, formerInn, onPrepared, onBack }: Props) {
  const change = useBusinessIdentityChange();
  const [inn, setInn] = useState(formerInn ?? "");
  const [isProving, setProving] = useState(false);
  if (isProving) {
    return (
      <TaxVerificationScreen
        customerIdentityKind={inn.length === 10 ? "director" : "ip"}
        verifyCustomer={async (passport) => {
          await change(() => prepareBusinessIdentity(inn, passport));
          return { ownershipVerified: true };
        }}
        onInnResolved={async () => onPrepared?.()}
        onBack={() => setProving(false)}
      />
    );
  }
  const isAgain = formerInn !== undefined;
  return (
    <BusinessPage
      title={isAgain ? texts.new_application_title : texts.title}
      head={{
        tone: "none",
        icon: "shield-check",
        title: isAgain ? texts.new_application_heading : texts.hero,
        body: isAgain ? texts.new_application_hint : texts.intro,
      }}
      onBack={onBack}
    >
      <IdentityOutdated query={query} />
      <Section title={texts.start_title} note={texts.passport_hint}>
        <Input
          label={texts.business_inn}
          value={inn}
          onChangeText={(text) => setInn(digitsOf(text, 12))}
          keyboardType="number-pad"
          testID="business-identity-inn"
        />
      </Section>
      {/* Stands by the field, as the keyboard would cover the screen's lower edge. */}
      <Button
        label={texts.enter_passport}
        disabled={!isValidInn(inn)}
        onPress={() => setProving(true)}
      />
    </BusinessPage>
  );
}
