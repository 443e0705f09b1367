import {
  CARGO_CONDITION_OPTIONS,
  type CargoCondition,
  type CargoFactView,
} from "@quorvel/contract/cargo";
import { type RefObject, use, useEffect, useRef } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { formatInteger } from "#/i18n/money";
import { extractDigits } from "#/i18n/phone";
import { task_route } from "#/i18n/ru/task_route";
import { Button } from "#/ui/kit/Button";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { BringBack } from "#/ui/kit/InPlace";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { MAX_PROOF_PHOTOS } from "../../photos/proofPhoto";
import { LocatingHint } from "../LocatingHint";
import { RouteBriefPhotos } from "../RouteBriefPhotos";
import { BadgeHeading } from "./Badge";
import { isDamage, isMismatch, mismatchText, needsRemarks } from "./factDraft";
import { factTexts } from "./texts";
import type { useFactForm } from "./useFactForm";

type Props = {
  kind: CargoFactView["kind"];
  expected: number | null;
  form: ReturnType<typeof useFactForm>;
  /** This handover is the next thing that the performer has to record. */
  isNext: boolean;
};

/** Where the performer says how many packages changed hands, and in what condition. */
export function CargoFactEntry({ kind, expected, form, isNext }: Props) {
  const { action, heading } = factTexts[kind];
  const questions = useRef<View>(null);
  const isPressed = useRef(false);
  const bringBack = use(BringBack);
  // On a small phone the questions open below the visible part.
  useEffect(() => {
    if (form.isOpen && isPressed.current && questions.current) bringBack(questions.current, true);
    isPressed.current = false;
  }, [form.isOpen, bringBack]);
  const open = () => {
    isPressed.current = true;
    form.open();
  };
  return (
    <View style={styles.column}>
      {form.isOpen ? (
        <BadgeHeading label={heading} variant="neutral" />
      ) : (
        <Button label={action} variant={isNext ? "primary" : "secondaryOutlined"} onPress={open} />
      )}
      {kind === "received" && (
        <Text variant="label" color="textSecondary">
          Отметьте, когда груз в машине. Выберите состояние груза и, если что-то не так —
          количество, упаковка, повреждения, — опишите это в замечаниях и сфотографируйте: это ваша
          защита в споре.
        </Text>
      )}
      {form.isOpen && <Fields {...{ kind, expected, form, questions }} />}
    </View>
  );
}

/** How long the keyboard takes to close. The page scrolls by itself until then. */
const KEYBOARD_GOES_MS = 300;

type FieldsProps = Omit<Props, "isNext"> & { questions: RefObject<View | null> };

function Fields({ kind, expected, form, questions }: FieldsProps) {
  const { draft, photos, busy } = form;
  const save = useRef<View>(null);
  const bringBack = use(BringBack);
  const choose = (condition: CargoCondition) => {
    form.edit({ condition });
    // The condition is mostly the last answer, and the save button may lie out of sight.
    Keyboard.dismiss();
    setTimeout(() => save.current && bringBack(save.current, true), KEYBOARD_GOES_MS);
  };
  return (
    <>
      <View ref={questions} style={styles.column}>
        <Input
          label={
            expected === null
              ? "Количество мест"
              : `Количество мест (ожидается ${formatInteger(expected)})`
          }
          value={draft.places}
          onChangeText={(text) => form.edit({ places: extractDigits(text) })}
          keyboardType="number-pad"
          maxLength={7}
          editable={!busy}
        />
        {expected !== null && isMismatch(draft, expected) && (
          <InlineNotice title={mismatchText(kind, draft, expected)} />
        )}
        <View role="radiogroup" aria-label="Состояние груза" style={styles.conditions}>
          <Text variant="label" color="textSecondary">
            Состояние груза
          </Text>
          {CARGO_CONDITION_OPTIONS.map(({ value, label }) => (
            <ChoiceRow
              key={value}
              label={label}
              chosen={value === draft.condition}
              disabled={busy}
              onPress={() => choose(value)}
            />
          ))}
        </View>
      </View>
      <Remarks expected={expected} form={form} />
      <RouteBriefPhotos
        urls={photos}
        label={task_route.open_event_photo}
        onRemove={busy ? undefined : form.removePhoto}
      />
      {photos.length < MAX_PROOF_PHOTOS && (
        <Button
          label="Добавить фото"
          variant="secondaryOutlined"
          disabled={busy}
          onPress={form.addPhoto}
        />
      )}
      <View ref={save}>
        <Button label="Сохранить отметку" loading={busy} onPress={form.save} />
      </View>
      {form.isSaving && <LocatingHint />}
      <Button label="Отменить" variant="ghost" disabled={busy} onPress={form.cancel} />
    </>
  );
}

function Remarks({ expected, form }: Pick<Props, "expected" | "form">) {
  const { draft, showsRemarks, busy } = form;
  const isRequired = needsRemarks(draft, expected);
  return (
    <>
      {isRequired ? (
        <Text variant="label">
          {isDamage(draft)
            ? "Опишите, что именно повреждено."
            : "При расхождении количества мест замечание обязательно."}
        </Text>
      ) : (
        <Touchable aria-expanded={showsRemarks} onPress={form.toggleRemarks} style={styles.toggle}>
          <Text variant="bodyStrong" color="brandPrimary">
            {showsRemarks ? "Скрыть замечание" : "Добавить замечание"}
          </Text>
        </Touchable>
      )}
      {(isRequired || showsRemarks) && (
        <Input
          label="Замечания"
          value={draft.remarks}
          onChangeText={(remarks) => form.edit({ remarks })}
          multiline
          numberOfLines={3}
          maxLength={1000}
          editable={!busy}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.row },
  conditions: { gap: space.item },
  toggle: { alignSelf: "flex-start", minHeight: size.touch, justifyContent: "center" },
});
