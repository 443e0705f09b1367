import { useState } from "react";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { legal } from "#/i18n/ru/legal";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useCurrentMode } from "#/session/session";
import { Beside } from "#/ui/kit/Beside";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { ConsentBox } from "../legal/ConsentBox";
import { LostPhotos } from "../photos/LostPhotos";
import { IdentityFlow } from "./IdentityFlow";
import { IdentityPhoto } from "./IdentityPhoto";
import { useIdentityDraft } from "./identityDraft";
import { useIsPassportComing, useSendAgain } from "./identityPhotos";
import { PhotoProgress } from "./PhotoProgress";
import { useNextInView } from "./useNextInView";

const texts = identity.passport;

export const IdentPassportScreen = () => (
  <IdentityFlow>
    <PassportPhotos />
  </IdentityFlow>
);

function PassportPhotos() {
  const isCustomer = useCurrentMode() === "customer";
  const navigation = useStack<WorkingParams>();
  const hasBoth = useIdentityDraft(
    (draft) => draft.passportFirstKey !== null && draft.passportSecondKey !== null,
  );
  // If the document can't be loaded, the screen goes on without this consent.
  const consent = useLegalDocumentCurrent("biometric_consent").data;
  const accept = useAcceptLegalDocument();
  const [hasConsent, setConsent] = useState(false);
  const sendAgain = useSendAgain();
  const [zoomed, setZoomed] = useState<string | null>(null);
  const lacksConsent = consent !== undefined && !hasConsent;
  const canGoOn = hasBoth && !lacksConsent;
  // The uploads may take a while on a weak line. The user only has to wait.
  const areUnderWay = useIsPassportComing();
  const isComing = areUnderWay && !lacksConsent;
  const scroll = useNextInView(hasBoth && lacksConsent);

  const goOn = () => {
    // A lost answer to the acceptance mustn't stop the user.
    if (consent) accept.mutate({ docType: "biometric_consent", version: consent.version });
    navigation.navigate("IdentSelfie");
  };

  return (
    <InnerScreen title={texts.title} backTestID="ident-passport-back">
      <ScreenScroll
        ref={scroll}
        pinned={<PhotoProgress isCustomer={isCustomer} />}
        bar={
          <>
            {sendAgain && (
              <LostPhotos
                text={identity.passport.upload_error}
                onSendAgain={sendAgain}
                testID="ident-passport-error"
              />
            )}
            {!canGoOn && !isComing && (
              <Text variant="label" color="textSecondary" style={{ textAlign: "center" }}>
                {hasBoth || areUnderWay
                  ? identity.intro.consent_required
                  : texts.next_disabled_hint}
              </Text>
            )}
            <Button
              label={texts.next}
              disabled={!canGoOn}
              loading={isComing}
              onPress={goOn}
              testID="ident-passport-next"
            />
          </>
        }
      >
        <Text color="textSecondary">{texts.tip}</Text>
        <Beside>
          <IdentityPhoto
            kind="passport_first"
            label={texts.step_first}
            take={texts.take_photo}
            retake={texts.retake}
            onZoom={setZoomed}
            testID="ident-passport-slot-first"
            actionTestID="ident-passport-first-capture"
          />
          <IdentityPhoto
            kind="passport_second"
            label={texts.step_second}
            take={texts.take_photo}
            retake={texts.retake}
            onZoom={setZoomed}
            testID="ident-passport-slot-second"
            actionTestID="ident-passport-second-capture"
          />
        </Beside>
        {consent && (
          <ConsentBox
            label={legal.biometric_consent_accept}
            checked={hasConsent}
            onPress={() => setConsent((checked) => !checked)}
            testID="ident-passport-bio-consent"
            docType="biometric_consent"
            readLabel={legal.biometric_consent_read}
            readTestID="ident-passport-bio-read"
          />
        )}
      </ScreenScroll>
      <PhotoLightbox uri={zoomed} cacheMedia={false} onClose={() => setZoomed(null)} />
    </InnerScreen>
  );
}
