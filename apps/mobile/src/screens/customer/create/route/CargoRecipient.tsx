/*
 * Asks who receives the cargo and, for another person, the name and phone. The choice and the
 * phone are read from the create draft in one selector and written with the draft's own `set`; the
 * name goes through `DraftInput`. The cargo's purpose overrides the stored choice, so the chips
 * and the extra fields depend on the derived `isOther`, not on the raw flag.
 */
import { useShallow } from "zustand/react/shallow";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { PhoneInput } from "#/ui/kit/PhoneInput";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { useCustCreateDraft } from "../draft";
import { DraftInput } from "../sections/DraftInput";

const { labels, notes, placeholders } = cargo_form;

/** The customer, or one other person for the whole route. Business cargo has no such choice. */
export function CargoRecipient() {
  // The selector builds a new object on each call, so `useShallow` has to compare its fields;
  // without it each result would count as a change. With the purpose "business" and a stored
  // `cargoRecipientOther` of true, `isOther` is still false.
  const { isBusiness, isOther, phone, set } = useCustCreateDraft(
    useShallow((draft) => ({
      isBusiness: draft.cargoPurpose === "business",
      isOther: draft.cargoPurpose !== "business" && draft.cargoRecipientOther,
      phone: draft.cargoRecipientPhone,
      set: draft.set,
    })),
  );
  return (
    <>
      <ChipGroup label={labels.recipient}>
        <SelectionChip
          label={labels.self}
          selected={!isOther}
          onPress={() => set("cargoRecipientOther", false)}
        />
        {!isBusiness && (
          <SelectionChip
            label={labels.other}
            selected={isOther}
            onPress={() => set("cargoRecipientOther", true)}
          />
        )}
      </ChipGroup>
      {isOther && (
        <>
          <DraftInput
            field="cargoRecipientFullName"
            label={labels.recipient_name}
            maxLength={160}
          />
          <PhoneInput
            label={labels.recipient_phone}
            hint={notes.recipient}
            digits={phone}
            onChange={(digits) => set("cargoRecipientPhone", digits)}
            placeholder={placeholders.phone}
          />
        </>
      )}
    </>
  );
}
