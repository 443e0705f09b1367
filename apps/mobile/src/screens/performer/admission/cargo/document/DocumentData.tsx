/*
 * Draws the typed part of a document's form: licence classes, the last day of validity and the
 * plate, each only for the kinds that need it. The values live in the form state passed in, and
 * every edit goes back through its `change` as a partial update. The only local state is whether
 * the plate has been left, which decides when its error may appear.
 */
import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { documents as texts } from "#/i18n/ru/mode/performer/documents";
import { DateInput } from "#/ui/form/DateInput";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { Input } from "#/ui/kit/Input";
import { Section } from "#/ui/kit/Section";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { space } from "#/ui/metrics";
import { maskVehiclePlate } from "./plate";
import {
  type LicenceClass,
  lastDayOf,
  NEEDS_PLATE,
  NEEDS_VALID_UNTIL,
  plateOf,
} from "./submission";
import type { DocumentFormState } from "./useDocumentForm";

const classes: LicenceClass[] = ["B", "C"];

/** What has to be typed about a document. */
export function DocumentData({ form }: { form: DocumentFormState }) {
  const { kind, fields, change, isReadOnly } = form;
  // The licence classes are also reached only past this check, so "driver_license" has to be in
  // one of the two sets for its chips to show.
  if (!NEEDS_VALID_UNTIL.has(kind) && !NEEDS_PLATE.has(kind)) return null;
  const { categories, validUntil } = fields;
  // Builds a new array and leaves the old one alone. From ["B"], a tap on C gives ["B", "C"], and
  // a tap on B then gives ["C"]. The order is that of the taps, not of `classes`.
  const toggle = (one: LicenceClass) =>
    change({
      categories: categories.includes(one)
        ? categories.filter((each) => each !== one)
        : [...categories, one],
    });
  return (
    <Section title="Данные документа">
      <View style={styles.fields}>
        {kind === "driver_license" && (
          <ChipGroup label="Категории ВУ" multiple>
            {classes.map((one) => (
              <SelectionChip
                key={one}
                label={one}
                multiple
                selected={categories.includes(one)}
                disabled={isReadOnly}
                onPress={() => toggle(one)}
              />
            ))}
          </ChipGroup>
        )}
        {NEEDS_VALID_UNTIL.has(kind) && (
          <DateInput
            label={texts.valid_until_label}
            placeholder="ДД.ММ.ГГГГ"
            value={validUntil}
            isRight={lastDayOf(validUntil) !== undefined}
            editable={!isReadOnly}
            onChange={(text) => {
              // The check below uses `text`, as `validUntil` still holds the value from before
              // this change.
              change({ validUntil: text });
              // The keyboard hides the button.
              if (lastDayOf(text)) Keyboard.dismiss();
            }}
            testID="document-valid-until"
          />
        )}
        {NEEDS_PLATE.has(kind) && <PlateInput form={form} />}
      </View>
    </Section>
  );
}

function PlateInput({ form: { fields, change, isReadOnly } }: { form: DocumentFormState }) {
  // A wrong plate is reported only once the user has left the field.
  const [isTyped, setTyped] = useState(false);
  // An empty field isn't called wrong here. A half-typed plate such as "А12" gives no error while
  // the user types, and gets one after the field is left if `plateOf` can't read it.
  const isWrong = isTyped && fields.plate !== "" && plateOf(fields.plate) === undefined;
  return (
    <Input
      label={texts.plate_label}
      placeholder="А123ВС 69"
      hint="Госномер как в СТС"
      error={isWrong ? "Госномер в формате А123ВС69" : null}
      value={fields.plate}
      maxLength={10}
      editable={!isReadOnly}
      autoCapitalize="characters"
      autoCorrect={false}
      spellCheck={false}
      onChangeText={(plate) => {
        // Typing again hides the error until the next time the field is left.
        setTyped(false);
        change({ plate });
      }}
      onBlur={() => {
        // The plate is put into its masked form only now, since rewriting the text during typing
        // could move the cursor.
        setTyped(true);
        const plate = maskVehiclePlate(fields.plate);
        // Leaving the field with a plate already in that form doesn't touch the form state.
        if (plate !== fields.plate) change({ plate });
      }}
      testID="document-plate"
    />
  );
}

const styles = StyleSheet.create({ fields: { gap: space.block } });
