import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { useCurrentMode } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { LostPhotos } from "../photos/LostPhotos";
import { IdentityFlow } from "./IdentityFlow";
import { IdentityPhoto } from "./IdentityPhoto";
import { useIdentityDraft } from "./identityDraft";
import { useIsPhotoGoing, useSendAgain } from "./identityPhotos";
import { PhotoProgress } from "./PhotoProgress";
import { useNextInView } from "./useNextInView";
import { useSubmission } from "./useSubmission";

const texts = identity.selfie;

export const IdentSelfieScreen = () => (
  <IdentityFlow>
    <Selfies />
  </IdentityFlow>
);

function Selfies() {
  const isCustomer = useCurrentMode() === "customer";
  const { fontScale } = useWindowDimensions();
  const coming = useIdentityDraft((draft) => draft.coming);
  const isPhotoGoing = useIsPhotoGoing();
  const submission = useSubmission(isCustomer);
  const isBlocked =
    submission.isPending ||
    [coming.selfie_with_passport, coming.clean_selfie].some((at) => at?.isGoing);
  const isPortraitNext = useIdentityDraft(
    (draft) => !isCustomer && draft.selfieWithPassportKey !== null && draft.cleanSelfieKey === null,
  );
  const scroll = useNextInView(isPortraitNext);
  const sendAgain = useSendAgain();
  const [zoomed, setZoomed] = useState<string | null>(null);
  return (
    <InnerScreen title={texts.title} backTestID="ident-selfie-back">
      <ScreenScroll
        ref={scroll}
        pinned={<PhotoProgress isCustomer={isCustomer} />}
        bar={
          <>
            {sendAgain && (
              <LostPhotos
                text={identity.passport.upload_error}
                onSendAgain={sendAgain}
                testID="ident-selfie-error"
              />
            )}
            {!sendAgain && submission.error !== null && (
              <Text color="danger" role="alert" testID="ident-selfie-error" style={styles.error}>
                {submission.error}
              </Text>
            )}
            <Button
              label={submission.isPending ? texts.submitting : texts.submit}
              disabled={!submission.isComplete}
              loading={submission.isPending || (submission.isComplete && isPhotoGoing)}
              onPress={submission.submit}
              testID="ident-selfie-submit"
            />
          </>
        }
      >
        <Text color="textSecondary">{texts.tip}</Text>
        <IdentityPhoto
          kind="selfie_with_passport"
          label={texts.title}
          isLabelHidden
          take={texts.take_photo}
          retake={texts.retake}
          isBlocked={isBlocked}
          onZoom={setZoomed}
          testID="ident-selfie-capture-area"
          actionTestID="ident-selfie-capture-btn"
        />
        {!isCustomer && (
          <View style={styles.row}>
            <View style={{ width: 120 * Math.min(fontScale, 1.5) }}>
              <IdentityPhoto
                kind="clean_selfie"
                label={texts.clean_take_photo}
                isLabelHidden
                take={texts.clean_take_photo}
                retake={texts.retake}
                isBlocked={isBlocked}
                onZoom={setZoomed}
                testID="ident-clean-selfie-capture-area"
                actionTestID="ident-clean-selfie-capture-btn"
              />
            </View>
            <Text color="textSecondary" style={[styles.tip, { flexBasis: 140 * fontScale }]}>
              {texts.clean_tip}
            </Text>
          </View>
        )}
      </ScreenScroll>
      <PhotoLightbox uri={zoomed} cacheMedia={false} onClose={() => setZoomed(null)} />
    </InnerScreen>
  );
}

const styles = StyleSheet.create({
  error: { textAlign: "center" },
  // The text is beside the frame, or below it where a word would have to break.
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.block },
  tip: { flexGrow: 1, flexShrink: 1 },
});
