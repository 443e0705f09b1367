import type { CargoPurpose } from "@quorvel/contract/cargo";
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { business_customer } from "#/i18n/ru/business_customer";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { useAuthStore } from "#/session/session";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { FieldHelpButton } from "#/ui/kit/FieldHelp";
import { FieldLabel } from "#/ui/kit/FieldLabel";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { DraftInput } from "../sections/DraftInput";
import { WarningNote } from "../sections/PlaceNote";
import { CargoRecipient } from "./CargoRecipient";

const { labels, notes, placeholders, help } = cargo_form;

type Props = {
  /** The approved business that orders the task, if one does. */
  businessParty?: { legalName: string } | undefined;
};

/** Who sends and who receives the cargo, for the waybill. Reads and writes the create draft. */
export function CargoPartiesFields({ businessParty }: Props) {
  const isVehicleOpen = useCustCreateDraft(({ subcategoryId }) => !subcategoryId);
  useShipperPrefill();
  return (
    <CardWithHeader title={labels.parties} bodyStyle={styles.body}>
      {isVehicleOpen && <Crane />}
      {businessParty ? (
        <View>
          <FieldLabel label={business_customer.business_shipper} />
          <Text>{businessParty.legalName}</Text>
        </View>
      ) : (
        <>
          <Purpose />
          <DraftInput
            field="cargoShipperFullName"
            label={labels.shipper}
            hint={notes.shipper}
            maxLength={160}
          />
          <CargoRecipient />
        </>
      )}
      <DraftInput
        field="cargoDocuments"
        label={labels.documents}
        help={help.documents}
        placeholder={placeholders.documents}
        multiline
        numberOfLines={3}
        maxLength={1000}
      />
    </CardWithHeader>
  );
}

/** Fills in the customer as the shipper, unless a name is there already. */
function useShipperPrefill() {
  const name = useAuthStore(({ user }) =>
    [user?.lastName, user?.firstName].filter(Boolean).join(" "),
  );
  useEffect(() => {
    const { cargoShipperFullName, set } = useCustCreateDraft.getState();
    if (name && !cargoShipperFullName) set("cargoShipperFullName", name);
  }, [name]);
}

const crane = {
  title: "Нужна погрузка краном",
  text: "Задачу увидят только машины с краном-манипулятором.",
};

function Crane() {
  const isRequired = useCustCreateDraft((draft) => draft.cargoCraneRequired);
  const set = useCustCreateDraft((draft) => draft.set);
  return (
    <View style={styles.crane}>
      <View style={styles.fill}>
        <CheckboxRow
          label={crane.title}
          checked={isRequired}
          onPress={() => set("cargoCraneRequired", !isRequired)}
          testID="cargo-crane-required"
        />
      </View>
      <FieldHelpButton entry={crane} />
    </View>
  );
}

const purposes: readonly [CargoPurpose, string][] = [
  ["personal", labels.purpose_personal],
  ["business", labels.purpose_business],
];

function Purpose() {
  const purpose = useCustCreateDraft((draft) => draft.cargoPurpose);
  const setPurpose = useCustCreateDraft((draft) => draft.setCargoPurpose);
  return (
    <>
      <ChipGroup label={labels.purpose}>
        {purposes.map(([value, label]) => (
          <SelectionChip
            key={value}
            label={label}
            selected={purpose === value}
            onPress={() => setPurpose(value)}
            testID={`cargo-purpose-${value}`}
          />
        ))}
      </ChipGroup>
      {purpose === "business" && <WarningNote text={notes.purpose_business} />}
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.block },
  crane: { flexDirection: "row", alignItems: "center", gap: space.item },
  fill: { flex: 1 },
});
