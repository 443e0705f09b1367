/*
 * Edits what is done at a point, where, when and with which instructions. The first point differs
 * from the rest: its operation is fixed and its address comes from the form's own block, passed in
 * as `addressFields`, while later points pick a place on the map. The operation is read once and
 * handed to both the chips and the time picker, so the two agree. Edits go to the draft by
 * `pointKey`, except the map's result, which is left to the owner of `onPick`.
 */
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { operationLabels } from "#/screens/shared/task/route/operationLabels";
import type { GeoPoint } from "#/ui/geo/distance";
import { Button } from "#/ui/kit/Button";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { WarningNote } from "../sections/PlaceNote";
import { CargoPointAddress } from "./CargoPointAddress";
import { patchPoint } from "./editRoute";
import { PointInput } from "./PointInput";
import { RouteTimeWindowPicker } from "./RouteTimeWindowPicker";
import { usePointOperation } from "./usePointOperation";
import { useRoutePoint } from "./useRoutePoint";

const { labels, help, placeholders } = cargo_form;

type Place = { pointKey: string; index: number };
type OnPick = (key: string, start: GeoPoint | null) => void;
type Props = Place & { isLast: boolean; onPick: OnPick; addressFields: ReactNode };

/** What is done at a point, where and when. */
export function PointWork({ pointKey, index, isLast, onPick, addressFields }: Props) {
  const operation = usePointOperation(pointKey);
  // Takes just the two ends of the time window from the point; where there is none, the picker
  // gets empty strings. Inside this component the name hides the browser's global `window`.
  const window = useRoutePoint(pointKey, ({ windowFrom, windowTo }) => ({ windowFrom, windowTo }));
  return (
    <>
      <Operations pointKey={pointKey} index={index} operation={operation} />
      {index === 0 ? (
        addressFields
      ) : (
        <PointPlace pointKey={pointKey} index={index} onPick={onPick} />
      )}
      <RouteTimeWindowPicker
        operation={operation}
        required={isLast}
        from={window?.windowFrom ?? ""}
        to={window?.windowTo ?? ""}
        onChange={(next) => patchPoint(pointKey, next)}
        testID={`cust-create-route-window-${index}`}
      />
      <PointInput
        pointKey={pointKey}
        field="instructions"
        label={labels.instructions}
        help={help.instructions}
        placeholder={placeholders.instructions}
        multiline
        numberOfLines={3}
        maxLength={1000}
        testID={`cust-create-route-instructions-${index}`}
      />
    </>
  );
}

/**
 * Keeps the order in which `operationLabels` lists its entries. That order matters beyond looks,
 * since the first entry is the one offered at the first point. The cast is needed because
 * `Object.entries` types its keys as plain strings.
 */
const operations = Object.entries(operationLabels) as [RoutePointOperation, string][];

function Operations({ pointKey, index, operation }: Place & { operation: RoutePointOperation }) {
  // At index 0 `slice(0, 1)` leaves a single disabled chip, which shows the operation without
  // letting it be changed. Elsewhere the end is undefined, so the whole list is offered.
  const isFirst = index === 0;
  return (
    <ChipGroup label={labels.instructions} isLabelHidden>
      {operations.slice(0, isFirst ? 1 : undefined).map(([value, label]) => (
        <SelectionChip
          key={value}
          label={label}
          selected={operation === value}
          disabled={isFirst}
          onPress={() => patchPoint(pointKey, { operation: value })}
          testID={`cust-create-route-op-${index}-${value}`}
        />
      ))}
    </ChipGroup>
  );
}

function PointPlace({ pointKey, index, onPick }: Place & { onPick: OnPick }) {
  // Its presence, not the address text, decides between the warning with the pick button and the
  // button for changing the address.
  const location = useRoutePoint(pointKey, (point) => point.location);
  // Reads the task's place at the moment of the press through `getState`, so this part doesn't
  // subscribe to it. A point that has a location opens the map there; a new one starts at the
  // task's place.
  const pick = () => onPick(pointKey, location ?? taskPoint(useCustCreateDraft.getState()));
  return (
    <View style={styles.place}>
      <CargoPointAddress pointKey={pointKey} testID={`cust-create-route-address-${index}`} />
      {!location && <WarningNote text={create.route_address_missing} />}
      <Button
        label={location ? create.route_change_address : create.route_pick_address}
        variant="secondaryOutlined"
        onPress={pick}
        testID={`cust-create-route-pick-${index}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { gap: space.item },
});
