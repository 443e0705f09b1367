import { View } from "react-native";
import { DateInput } from "#/ui/form/DateInput";
import { dmyToYmd } from "#/ui/form/typed";
import type { Place } from "#/ui/form/usePlaces";
import { Beside } from "#/ui/kit/Beside";
import { Input } from "#/ui/kit/Input";
import type { VehicleField } from "../gates";
import type { Application } from "./useApplication";

type Props = { application: Application; place: Place<VehicleField> };

/** The contract by which somebody drives a vehicle that isn't theirs. */
export function ContractFields({ application, place }: Props) {
  const { form, change } = application;
  return (
    <Beside least={150}>
      <View ref={place("contractNumber")}>
        <Input
          label="Номер договора"
          maxLength={100}
          value={form.contractNumber}
          onChangeText={(contractNumber) => change({ contractNumber })}
        />
      </View>
      <View ref={place("contractDate")}>
        <DateInput
          label="Дата договора"
          placeholder="ДД.ММ.ГГГГ"
          value={form.contractDate}
          isRight={dmyToYmd(form.contractDate) !== null}
          onChange={(contractDate) => change({ contractDate })}
        />
      </View>
    </Beside>
  );
}
