import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import type { Place } from "#/ui/form/usePlaces";
import { Beside } from "#/ui/kit/Beside";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { Input } from "#/ui/kit/Input";
import { Section } from "#/ui/kit/Section";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import type { VehicleField } from "../gates";
import { ContractFields } from "./ContractFields";
import { decimal, hasContract, type Ownership, type TextField } from "./record";
import type { Application } from "./useApplication";

const ownerships: [Ownership, string][] = [
  [1, "Собственность"],
  [2, "Совместная собственность супругов"],
  [3, "Аренда"],
  [4, "Лизинг"],
  [5, "Безвозмездное пользование"],
];

type Props = { application: Application; place: Place<VehicleField> };

/** The vehicle and its driver, as a waybill has to name them. */
export function CargoVehicleForm({ application, place }: Props) {
  const { form, name, change, registration } = application;
  const field = (
    key: TextField & VehicleField,
    label: string,
    more: Partial<ComponentProps<typeof Input>> = {},
  ) => (
    <View ref={place(key)}>
      <Input
        testID={`cargo-field-${key}`}
        label={label}
        maxLength={80}
        value={form[key]}
        onChangeText={(text) => change({ [key]: text })}
        {...more}
      />
    </View>
  );
  const number = (key: TextField & VehicleField, label: string) =>
    field(key, label, {
      keyboardType: "decimal-pad",
      onChangeText: (text) => change({ [key]: decimal(text) }),
    });

  return (
    <Section
      title="Машина и перевозчик"
      hint="Заполните для транспортной накладной. Перевозку выполняете лично; в принятой задаче сохраняется снимок этих данных."
    >
      {application.isVehicleLost && (
        <Text role="alert" variant="secondary" color="danger">
          Не удалось загрузить карточку. Проверьте соединение.
        </Text>
      )}
      <View style={styles.fields}>
        <View ref={place("fullName")}>
          <Beside>
            <Input label="Фамилия" value={name.lastName} editable={false} wraps />
            <Input label="Имя" value={name.firstName} editable={false} wraps />
          </Beside>
        </View>
        <Input
          label="Отчество (если есть)"
          maxLength={80}
          value={form.middleName}
          onChangeText={(middleName) => change({ middleName })}
        />
        {field("driverLicense", "Серия и номер ВУ (10 цифр)", {
          keyboardType: "number-pad",
          maxLength: 10,
        })}
        <Beside>
          {field("make", "Марка машины", { wraps: true })}
          {field("bodyType", "Тип кузова / КМУ", { wraps: true })}
        </Beside>
        <Beside>
          {number("capacityTonnes", "Грузоподъёмность, т")}
          {number("volumeM3", "Вместимость, м³")}
        </Beside>
        <Beside least={88}>
          {number("lengthM", "Длина кузова, м (если известна)")}
          {number("widthM", "Ширина кузова, м (если известна)")}
          {number("heightM", "Высота кузова, м (если известна)")}
        </Beside>
        <Input
          label="Госномер из СТС"
          placeholder="Сначала загрузите СТС"
          value={registration?.vehiclePlate ?? ""}
          editable={false}
        />
        <View ref={place("ownership")}>
          <ChipGroup label="Основание владения">
            {ownerships.map(([ownership, label]) => (
              <SelectionChip
                key={ownership}
                label={label}
                selected={form.ownership === ownership}
                onPress={() => change({ ownership })}
              />
            ))}
          </ChipGroup>
        </View>
        {hasContract(form.ownership) && <ContractFields application={application} place={place} />}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ fields: { gap: space.block, marginTop: space.item } });
