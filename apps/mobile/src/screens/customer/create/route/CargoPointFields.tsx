/*
 * Shows the cargo fields that fit a route point's operation. The operation decides which of two
 * blocks appears: one describes the cargo and who loads it, the other asks who unloads it and
 * which batches are left here. Nothing is held in component state: values are read through
 * `useRoutePoint` and written back by `pointKey`, so a press or a typed text returns as a new
 * render. Both blocks show their name field only for a third party.
 */
import { isLoading, isUnloading } from "@quorvel/contract/route-operation";
import { fill } from "#/i18n/fill";
import { extractDigits } from "#/i18n/phone";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { changePoint, patchPoint } from "./editRoute";
import { PointInput } from "./PointInput";
import { PointSizes } from "./PointSizes";
import { useLoadedBatches } from "./useLoadedBatches";
import { usePointOperation } from "./usePointOperation";
import { useRoutePoint } from "./useRoutePoint";

const { labels, help, placeholders, notes } = cargo_form;

type Props = { pointKey: string };

/** What is loaded at a point and what is unloaded, and by whom. */
export function CargoPointFields({ pointKey }: Props) {
  // Two separate checks follow instead of an either-or, so an operation that passes both gets both
  // blocks, loading first.
  const operation = usePointOperation(pointKey);
  return (
    <>
      {isLoading(operation) && <Loading pointKey={pointKey} />}
      {isUnloading(operation) && <Unloading pointKey={pointKey} />}
    </>
  );
}

/**
 * The first item of each pair is stored in the point's `loader`, the second is only its chip text.
 * `as const` keeps the stored values as literal types, so `patchPoint` doesn't receive a plain
 * string.
 */
const loaders = [
  ["carrier", labels.carrier],
  ["shipper", labels.shipper_role],
  ["third_party", labels.third_party],
] as const;

function Loading({ pointKey }: Props) {
  // Decides which chip is selected and whether the name field is mounted. A press on a chip sends
  // only `loader`, so it doesn't itself clear a `loaderName` typed before.
  const loader = useRoutePoint(pointKey, (point) => point.loader);
  return (
    <>
      <PointInput
        pointKey={pointKey}
        field="cargoPlaces"
        clean={extractDigits}
        label={labels.places}
        help={help.places}
        keyboardType="number-pad"
        maxLength={7}
      />
      <PointInput
        pointKey={pointKey}
        field="cargoWeightKg"
        label={labels.weight}
        help={help.weight}
        keyboardType="decimal-pad"
        maxLength={11}
      />
      <PointInput
        pointKey={pointKey}
        field="cargoPackaging"
        label={labels.packaging}
        help={help.packaging}
        maxLength={200}
      />
      <PointSizes pointKey={pointKey} />
      <ChipGroup label={labels.loader}>
        {loaders.map(([value, label]) => (
          <SelectionChip
            key={value}
            label={label}
            selected={loader === value}
            onPress={() => patchPoint(pointKey, { loader: value })}
          />
        ))}
      </ChipGroup>
      {loader === "third_party" && (
        <PointInput
          pointKey={pointKey}
          field="loaderName"
          label={labels.loader_name}
          placeholder={placeholders.loader}
          maxLength={160}
        />
      )}
    </>
  );
}

/**
 * Differs from `loaders` in its second choice: the recipient can unload, while the shipper can
 * load.
 */
const unloaders = [
  ["carrier", labels.carrier],
  ["recipient", labels.recipient],
  ["third_party", labels.third_party],
] as const;

function Unloading({ pointKey }: Props) {
  const unloader = useRoutePoint(pointKey, (point) => point.unloader);
  return (
    <>
      <ChipGroup label={labels.unloader}>
        {unloaders.map(([value, label]) => (
          <SelectionChip
            key={value}
            label={label}
            selected={unloader === value}
            onPress={() => patchPoint(pointKey, { unloader: value })}
          />
        ))}
      </ChipGroup>
      {unloader === "third_party" && (
        <PointInput
          pointKey={pointKey}
          field="unloaderName"
          label={labels.unloader_name}
          placeholder={placeholders.unloader}
          maxLength={160}
        />
      )}
      <Batches pointKey={pointKey} />
    </>
  );
}

/** The batches loaded at earlier points. */
function Batches({ pointKey }: Props) {
  const batches = useLoadedBatches(pointKey);
  // A point without `pickupKeys` counts as one with nothing chosen; `toggle` applies the same
  // default.
  const chosen = useRoutePoint(pointKey, (point) => point.pickupKeys) ?? [];
  // Works on the point handed to the callback, not on `chosen` from the last render. With ["a",
  // "b"] stored, toggling "a" gives ["b"], and toggling it again gives ["b", "a"]: a key is never
  // added twice, and the order is that of the taps.
  const toggle = (key: string) =>
    changePoint(pointKey, ({ pickupKeys = [] }) => ({
      pickupKeys: pickupKeys.includes(key)
        ? pickupKeys.filter((each) => each !== key)
        : [...pickupKeys, key],
    }));
  return (
    <>
      <ChipGroup label={labels.unload_batches} multiple>
        {batches.map(({ key, n, title }) => (
          <SelectionChip
            key={key}
            multiple
            label={fill(labels.batch, { n, title: title || labels.cargo_fallback })}
            selected={chosen.includes(key)}
            onPress={() => toggle(key)}
          />
        ))}
      </ChipGroup>
      <Text variant="label" color="textTertiary">
        {notes.unload_batches}
      </Text>
    </>
  );
}
