/*
 * Lets the performer take a selfie, look at it, retake it and send it. The state lives in
 * useSelfieCheck: `photo` covers the picture and its upload, and `ending`, once set, replaces the
 * whole screen with SelfieCheckDone. The submit button stays off until there is a selfie that is
 * no longer uploading. In gate mode a notice takes the place of the tip, and a button to decline
 * is added.
 */
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { useParams } from "#/navigation/useParams";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { GateNotice } from "./GateNotice";
import { SelfieCheckDone } from "./SelfieCheckDone";
import { useSelfieCheck } from "./useSelfieCheck";

const texts = identity.selfie_check;

/** Takes a selfie that proves that the performer does the task themselves. */
export function IdentSelfieCheckScreen() {
  const { taskId, gate, submitDeadlineAt } = useParams("IdentSelfieCheck");
  const check = useSelfieCheck(taskId);
  const { photo, ending } = check;
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (ending) return <SelfieCheckDone ending={ending} />;

  // Either parameter is enough. A deadline with `gate` undefined still turns gate mode on, and
  // `gate` set to true without a deadline shows the notice without the time line.
  const isGate = gate === true || Boolean(submitDeadlineAt);
  // Locks both ways to the camera, the area and the button, so the picture can't be replaced while
  // it's being uploaded or submitted. Declining has a flag of its own.
  const isBusy = photo.isUploading || check.isSubmitting;
  return (
    <InnerScreen title={texts.title} backTestID="ident-selfie-check-back">
      <ScreenScroll
        bar={
          <>
            {check.error !== null && (
              <Text
                variant="secondary"
                color="danger"
                role="alert"
                testID="ident-selfie-check-error"
              >
                {check.error}
              </Text>
            )}
            <Button
              label={check.isSubmitting ? texts.submitting : texts.submit}
              disabled={!photo.selfie || photo.isUploading}
              loading={check.isSubmitting}
              onPress={check.submit}
              testID="ident-selfie-check-submit"
            />
          </>
        }
      >
        {isGate ? (
          <GateNotice deadlineAt={submitDeadlineAt} />
        ) : (
          <Text color="textSecondary">{texts.tip}</Text>
        )}
        <CaptureArea
          uri={photo.selfie?.uri}
          isUploading={photo.isUploading}
          disabled={isBusy}
          onPress={photo.openCamera}
        />
        <Button
          label={photo.selfie ? texts.retake : texts.take_photo}
          variant={photo.selfie ? "ghost" : "secondary"}
          disabled={isBusy}
          onPress={photo.openCamera}
          testID="ident-selfie-check-capture-btn"
        />
        {isGate && (
          <Button
            label={texts.gate_decline_btn}
            variant="ghost"
            disabled={check.isDeclining}
            onPress={check.askToDecline}
            testID="ident-selfie-check-decline"
          />
        )}
      </ScreenScroll>
    </InnerScreen>
  );
}

type AreaProps = {
  uri: string | undefined;
  isUploading: boolean;
  disabled: boolean;
  onPress: () => void;
};

/**
 * Pressing the area does the same as the button under it: both receive openCamera and the same
 * disabled flag.
 */
function CaptureArea({ uri, isUploading, disabled, onPress }: AreaProps) {
  const { colors } = useTheme();
  // The border follows `uri`, but the picture follows `shown`, so the frame can be highlighted
  // before there is an image to draw. Until then the area holds a spinner during an upload and the
  // face icon otherwise. An upload also dims the area, with or without a picture.
  const shown = useDisplayUri(uri);
  return (
    <Touchable
      aria-label={texts.take_photo}
      disabled={disabled}
      onPress={onPress}
      testID="ident-selfie-check-capture-area"
      style={[
        styles.area,
        {
          backgroundColor: colors.formSection,
          borderColor: uri ? colors.brandPrimary : colors.border,
        },
        isUploading && styles.dimmed,
      ]}
    >
      {shown ? (
        <Image source={{ uri: shown }} style={styles.picture} />
      ) : isUploading ? (
        <ActivityIndicator color={colors.brandPrimary} />
      ) : (
        <View>
          <Icon name="scan-face" size={72} color={colors.textTertiary} />
        </View>
      )}
    </Touchable>
  );
}

/**
 * The height follows from the width: in a parent 300 wide the area is 210 wide and 280 high.
 * Hiding the overflow clips the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  area: {
    alignSelf: "center",
    width: "70%",
    aspectRatio: 3 / 4,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderWidth: 2,
    borderRadius: radius.sheet,
  },
  picture: { width: "100%", height: "100%" },
  dimmed: { opacity: 0.6 },
});
