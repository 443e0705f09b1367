import { legal } from "#/i18n/ru/legal";
import { card_add } from "#/i18n/ru/mode/customer/card_add";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { useGoBack } from "#/ui/kit/useGoBack";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { LegalDisclosuresSheet } from "../../legal/LegalDisclosuresSheet";
import { StoredCardExplainerSheet } from "../../legal/StoredCardExplainerSheet";
import { useDisclosures } from "../../legal/useDisclosures";
import { useLegalSheet } from "../../legal/useLegalSheet";
import { PaymentWebView } from "../bank/PaymentWebView";
import { useCardBinding } from "./useCardBinding";

export function CustCardAddScreen() {
  const { start, isStarting, failure, page } = useCardBinding(useGoBack());
  const disclosures = useDisclosures();
  const sheets = useLegalSheet<"disclosures" | "storedCard">();
  return (
    <>
      <InnerScreen title={card_add.title}>
        <ScreenScroll
          bar={
            <Button
              label={card_add.start}
              onPress={start}
              loading={isStarting}
              testID="cust-card-add-start"
            />
          }
        >
          <Text>{card_add.info}</Text>
          {disclosures.storedCard ? (
            <InfoBanner
              text={legal.stored_card_consent}
              linkLabel={legal.terms_link}
              onLinkPress={() => sheets.show("storedCard")}
              testID="cust-card-add-consent"
            />
          ) : (
            <Button
              label={legal.disclosures_collapsed}
              variant="ghost"
              trailingIcon="arrow-right"
              onPress={() => sheets.show("disclosures")}
              testID="cust-card-add-disclosures-collapsed"
            />
          )}
          {failure !== null && <InlineNotice tone="error" title={failure} />}
        </ScreenScroll>
      </InnerScreen>
      <LegalDisclosuresSheet
        {...sheets.sheet("disclosures")}
        {...disclosures.disclosuresSheet}
        onOpenOffer={sheets.onOpenOffer}
        onOpenAbout={sheets.onOpenAbout}
      />
      <StoredCardExplainerSheet
        {...sheets.sheet("storedCard")}
        {...disclosures.storedCardSheet}
        onOpenOffer={sheets.onOpenOffer}
      />
      {page && <PaymentWebView visible {...page} testID="cust-card-add-webview" />}
    </>
  );
}
