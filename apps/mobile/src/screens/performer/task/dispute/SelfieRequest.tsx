/*
 * Draws a red-bordered card that asks for a selfie and reports its state: attached, failed or
 * uploading. It holds no state itself: everything comes from the answer form in `answer`, where
 * the selfie is counted among the answer's photos. A press goes to `selfie.take`, which sets a
 * limit error instead of opening the camera when other photos already fill the answer.
 */
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { DisputeAnswer } from "./useDisputeAnswer";

/** Asks for a selfie when the customer claims that somebody else came. */
export function SelfieRequest({ answer }: { answer: DisputeAnswer }) {
  const { colors } = useTheme();
  // The spinner follows the selfie alone, while the button is also disabled during other photo
  // uploads and while the answer is being sent.
  const { selfie } = answer;
  return (
    <Card style={{ gap: space.row, borderColor: colors.danger, borderWidth: 1 }}>
      <Text role="heading" variant="cardTitle">
        {texts.selfie_ask_title}
      </Text>
      <Text variant="secondary">{texts.selfie_ask_body}</Text>
      {selfie.isAttached && (
        <Text variant="secondaryStrong" color="success">
          {texts.selfie_ask_attached}
        </Text>
      )}
      {selfie.error !== null && (
        <Text variant="secondary" color="danger" role="alert">
          {selfie.error}
        </Text>
      )}
      <Button
        label={selfie.isAttached ? texts.selfie_ask_retake : texts.selfie_ask_cta}
        variant="secondary"
        loading={selfie.isUploading}
        disabled={answer.isUploading || answer.isSending}
        onPress={selfie.take}
        testID="perf-dispute-selfie-capture"
      />
    </Card>
  );
}
