import { useRef, useState } from "react";
import { type ScrollView, View } from "react-native";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { business_customer } from "#/i18n/ru/business_customer";
import { legal } from "#/i18n/ru/legal";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useCurrentMode } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { useGoBack } from "#/ui/kit/useGoBack";
import type { Reading } from "#/ui/loaded/reading";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { ConsentBox } from "../legal/ConsentBox";
import { useIdentityDraft } from "./identityDraft";
import { WhatIsAsked } from "./WhatIsAsked";

const texts = identity.intro;

/** Tells what will be photographed, and asks for the consents that are needed first. */
export function IntroForm({ status }: { status: Reading }) {
  const navigation = useStack<WorkingParams>();
  const goBack = useGoBack();
  const isCustomer = useCurrentMode() === "customer";
  // If the document can't be loaded, the form goes on without this consent.
  const offer = useLegalDocumentCurrent("performer_offer", !isCustomer).data;
  const accept = useAcceptLegalDocument();
  const scroll = useRef<ScrollView>(null);
  const [hasConsent, setConsent] = useState(false);
  const [isOfferAccepted, setOfferAccepted] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const isOfferAsked = !isCustomer && offer !== undefined;

  const start = () => {
    if (!hasConsent || (isOfferAsked && !isOfferAccepted)) {
      setError(texts.consent_required);
      // On a small phone the consents' boxes are out of sight.
      scroll.current?.scrollToEnd({ animated: true });
      return;
    }
    setError(null);
    useIdentityDraft.getState().consent();
    // A lost answer to the acceptance mustn't stop the user.
    if (isOfferAsked) accept.mutate({ docType: "performer_offer", version: offer.version });
    navigation.navigate("IdentPassport");
  };
  const toggle = (set: (change: (checked: boolean) => boolean) => void) => () => {
    setError(null);
    set((checked) => !checked);
  };

  return (
    <ScreenScroll
      ref={scroll}
      head={
        <StateHead
          tone="done"
          icon="shield-check"
          title={texts.hero_title}
          body={isCustomer ? texts.customer_subtitle : texts.subtitle}
        />
      }
      bar={
        <>
          {error !== null && (
            <Text variant="secondary" color="danger" role="alert" testID="ident-intro-error">
              {error}
            </Text>
          )}
          {Boolean(status.error) && (
            <InlineNotice
              tone="error"
              title={business_customer.load_error_title}
              body={identity.status.load_failed}
              actionLabel={business_customer.refresh}
              onAction={() => void status.refetch()}
              loading={status.isFetching}
            />
          )}
          <Button
            label={texts.cta_start}
            disabled={Boolean(status.error)}
            loading={status.isFetching}
            onPress={start}
            testID="ident-intro-start"
          />
          <Button
            label={texts.cta_cancel}
            variant="plain"
            onPress={goBack}
            testID="ident-intro-cancel"
          />
        </>
      }
    >
      <WhatIsAsked isCustomer={isCustomer} />
      <View>
        <ConsentBox
          label={texts.consent_label}
          checked={hasConsent}
          onPress={toggle(setConsent)}
          testID="ident-intro-consent"
          docType="pdn_consent"
          readLabel={legal.biometric_consent_read}
          readTestID="ident-intro-consent-read"
        />
        {isOfferAsked && (
          <ConsentBox
            label={legal.performer_offer_accept}
            checked={isOfferAccepted}
            onPress={toggle(setOfferAccepted)}
            testID="ident-intro-offer-consent"
            docType="performer_offer"
            readLabel={legal.performer_offer_read}
            readTestID="ident-intro-offer-read"
          />
        )}
      </View>
    </ScreenScroll>
  );
}
