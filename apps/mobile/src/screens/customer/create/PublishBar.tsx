import { useDeferredValue, useState } from "react";
import { StyleSheet, View } from "react-native";
import { serverNow } from "#/base/serverClock";
import { fill } from "#/i18n/fill";
import { formatPrice } from "#/i18n/money";
import { create } from "#/i18n/ru/mode/customer/create";
import { useIsPhotoOnItsWay } from "#/screens/shared/photos/formPhotos";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { GateRow } from "#/ui/notices/GateRow";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useCustCreateDraft, useTaskForm } from "./draft";
import { type FormSetting, readForm } from "./form";
import type { Gate } from "./gates";
import { useLostPhoto } from "./useLostPhoto";
import { usePricePreview } from "./usePricePreview";

type Props = {
  setting: FormSetting;
  city: string;
  /** When a tap on the button last found something missing. */
  checkedAt: number;
  isSending: boolean;
  error: string | undefined;
  onPublish: () => void;
  onGate: (gate: Gate) => void;
};

/** Stays below the form: what is still missing, then the total, and the button. */
export function PublishBar(props: Props) {
  const { setting, city, checkedAt, isSending, error, onPublish, onGate } = props;
  const gates = useGates(setting, checkedAt);
  const [first, ...others] = gates ?? [];
  // What is missing is shown as a warning only after the first tap: a new form isn't a mistake.
  const [hasAsked, setAsked] = useState(false);
  const price = usePricePreview(setting.kind, city);
  const isReady = gates?.length === 0;
  const waitsForPhoto = useIsPhotoOnItsWay(useTaskForm()) && isReady && !isSending;
  const lostPhoto = useLostPhoto(setting.kind.routeMode);
  return (
    <BottomBar>
      {error !== undefined && (
        <InlineNotice tone="error" title={error} testID="cust-create-error" />
      )}
      {first && !isSending && (
        <GateRow
          message={first.message}
          more={others.length > 0 ? fill(create.gate_more, { count: others.length }) : undefined}
          hint={create.gate_hint_tap}
          isCalm={!hasAsked}
          onPress={() => {
            setAsked(true);
            onGate(first);
          }}
          testID="cust-create-gate"
        />
      )}
      {lostPhoto && isReady && !isSending && (
        <GateRow
          message={lostPhoto.message}
          hint={create.gate_hint_tap}
          onPress={() => onGate(lostPhoto)}
          testID="cust-create-lost-photo"
        />
      )}
      {isReady && price && (
        <View style={styles.total}>
          <Text color="textSecondary">{create.price_preview_total}</Text>
          {price.total === undefined ? (
            <Text color="textSecondary">{create.price_preview_loading}</Text>
          ) : (
            <Text variant="cardTitle">{formatPrice(price.total)}</Text>
          )}
        </View>
      )}
      <Button
        label={waitsForPhoto ? "Загружаем фото…" : create.submit}
        onPress={() => {
          setAsked(true);
          onPublish();
        }}
        disabled={!isReady || waitsForPhoto}
        loading={isSending}
        testID="cust-create-submit"
      />
    </BottomBar>
  );
}

/**
 * The gates are found after a typed letter is drawn, so that typing stays quick. Undefined until
 * the form's first frame is drawn: the fields to which a gate leads come with it.
 */
function useGates(setting: FormSetting, checkedAt: number): Gate[] | undefined {
  const draft = useDeferredValue(useCustCreateDraft(), null);
  if (!draft) return undefined;
  const now = serverNow(Math.max(checkedAt, draft._lastTouchedAt ?? 0));
  return readForm(draft, setting, now).gates;
}

const styles = StyleSheet.create({
  total: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between" },
});
