import { useDeferredValue, useState } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../i18n/fill";
import { formatPrice } from "../../../i18n/money";
import { create } from "../../../i18n/ru/mode/customer/create";
import { BottomBar } from "../../../ui/kit/BottomBar";
import { Button } from "../../../ui/kit/Button";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { size, space } from "../../../ui/metrics";
import { InlineNotice } from "../../../ui/notices/InlineNotice";
import { useTheme } from "../../../ui/theme";
import { useIsPhotoOnItsWay } from "../../shared/photos/formPhotos";
import { useCustCreateDraft, useTaskForm } from "./draft";
import { type FormSetting, readForm } from "./form";
import type { Gate } from "./gates";
import { useLostPhoto } from "./useLostPhoto";
import { usePricePreview } from "./usePricePreview";

type Props = {
  setting: FormSetting;
  city: string;
  /** When the form was last found to lack something. */
  checkedAt: number;
  isSending: boolean;
  error: string | undefined;
  onPublish: () => void;
  onGate: (gate: Gate) => void;
};

/** Always in reach: what is still missing, then what it costs, and the button. */
export function PublishBar(props: Props) {
  const { setting, city, checkedAt, isSending, error, onPublish, onGate } = props;
  const gates = useGates(setting, checkedAt);
  const [first, ...others] = gates ?? [];
  // Nobody is scolded for what they haven't come to yet.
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
          first={first}
          others={others.length}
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
          first={lostPhoto}
          others={0}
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
        onPress={onPublish}
        disabled={!isReady || waitsForPhoto}
        loading={isSending}
        testID="cust-create-submit"
      />
    </BottomBar>
  );
}

/**
 * Reading the whole form waits until a typed letter is on the screen, or the form itself: what is
 * missing comes together with the fields to which it leads.
 */
function useGates(setting: FormSetting, checkedAt: number): Gate[] | undefined {
  const draft = useDeferredValue(useCustCreateDraft(), null);
  if (!draft) return undefined;
  const now = new Date(Math.max(checkedAt, draft._lastTouchedAt ?? 0));
  return readForm(draft, setting, now).gates;
}

type GateRowProps = {
  first: Gate;
  others: number;
  /** Tells the next step instead of a fault. */
  isCalm?: boolean;
  onPress: () => void;
  testID: string;
};

function GateRow({ first, others, isCalm = false, onPress, testID }: GateRowProps) {
  const { colors } = useTheme();
  const color = isCalm ? "textPrimary" : "warning";
  return (
    <Touchable
      accessibilityHint={create.gate_hint_tap}
      onPress={onPress}
      testID={testID}
      style={styles.gate}
    >
      {!isCalm && <Icon name="alert-triangle" size={16} color={colors.warning} />}
      <Text variant="label" color={color} style={styles.message}>
        {first.message}
        {others > 0 && (
          <Text variant="label" color="textSecondary">
            {` · ${fill(create.gate_more, { count: others })}`}
          </Text>
        )}
      </Text>
      <Icon name="arrow-up" size={16} color={colors[color]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  gate: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch,
    marginVertical: -space.line,
  },
  message: { flex: 1 },
  total: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between" },
});
