import type { CargoPurpose } from "@quorvel/contract/cargo";
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { business_customer } from "../../../../i18n/ru/business_customer";
import { cargo_form } from "../../../../i18n/ru/cargo_form";
import { useAuthStore } from "../../../../session/session";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { CheckboxRow } from "../../../../ui/kit/CheckboxRow";
import { FieldHelpButton } from "../../../../ui/kit/FieldHelp";
import { FieldLabel } from "../../../../ui/kit/FieldLabel";
import { Icon } from "../../../../ui/kit/Icon";
import { Input } from "../../../../ui/kit/Input";
import { SelectionChip } from "../../../../ui/kit/SelectionChip";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { useCustCreateDraft } from "../draft";
import { ChipGroup } from "./ChipGroup";
import { PhoneInput } from "./PhoneInput";

const { labels, notes, placeholders, help } = cargo_form;

type Props = {
  /** The approved business that orders the task, if one does. */
  businessParty?: { legalName: string } | undefined;
};

/** Who sends and who receives the cargo, for the waybill. Reads and writes the create draft. */
export function CargoPartiesFields({ businessParty }: Props) {
  const isVehicleOpen = useCustCreateDraft(({ subcategoryId }) => !subcategoryId);
  const documents = useCustCreateDraft((draft) => draft.cargoDocuments);
  const set = useCustCreateDraft((draft) => draft.set);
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
          <Shipper />
          <Recipient />
        </>
      )}
      <Input
        label={labels.documents}
        help={help.documents}
        value={documents}
        onChangeText={(text) => set("cargoDocuments", text)}
        placeholder={placeholders.documents}
        multiline
        numberOfLines={3}
        maxLength={1000}
      />
    </CardWithHeader>
  );
}

/** The customer is the shipper as a rule. A typed name stays. */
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
  const { colors } = useTheme();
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
      {purpose === "business" && (
        <View style={styles.warning}>
          <Icon name="alert-triangle" size={16} color={colors.warning} />
          <Text variant="label" color="warning" style={styles.fill}>
            {notes.purpose_business}
          </Text>
        </View>
      )}
    </>
  );
}

function Shipper() {
  const name = useCustCreateDraft((draft) => draft.cargoShipperFullName);
  const set = useCustCreateDraft((draft) => draft.set);
  return (
    <Input
      label={labels.shipper}
      hint={notes.shipper}
      value={name}
      onChangeText={(text) => set("cargoShipperFullName", text)}
      maxLength={160}
    />
  );
}

/** The customer, or one other person for the whole route. Business cargo has no such choice. */
function Recipient() {
  const { isBusiness, isOther, name, phone, set } = useCustCreateDraft(
    useShallow((draft) => ({
      isBusiness: draft.cargoPurpose === "business",
      isOther: draft.cargoPurpose !== "business" && draft.cargoRecipientOther,
      name: draft.cargoRecipientFullName,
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
          <Input
            label={labels.recipient_name}
            value={name}
            onChangeText={(text) => set("cargoRecipientFullName", text)}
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

const styles = StyleSheet.create({
  body: { gap: space.block },
  crane: { flexDirection: "row", alignItems: "center", gap: space.item },
  fill: { flex: 1 },
  warning: { flexDirection: "row", gap: space.line },
});
