/*
 * Edits a point's cargo measures: three sides in a row that can wrap, then the volume. Each is a
 * separate text field of the point, and the volume is typed in, not calculated from the sides. An
 * older free-text size is offered only where a point already has one.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { FieldLabel } from "#/ui/kit/FieldLabel";
import { space } from "#/ui/metrics";
import { PointInput } from "./PointInput";
import { useRoutePoint } from "./useRoutePoint";

const { labels, help, notes } = cargo_form;

/**
 * Sets the order on screen: length, height, width. Each first item is the point's field that the
 * input edits.
 */
const sides = [
  ["cargoLengthM", labels.length],
  ["cargoHeightM", labels.height],
  ["cargoWidthM", labels.width],
] as const;

/** The size of the largest package, and the volume of the whole batch. */
export function PointSizes({ pointKey }: { pointKey: string }) {
  // Widens the sides with the system's text size: at a scale of 1.5 the minimum is 96 instead of
  // 64, so the fields wrap sooner and don't squeeze their labels.
  const { fontScale } = useWindowDimensions();
  // An empty text counts as none, so clearing the field also removes it from the form.
  const isLegacyShown = useRoutePoint(pointKey, (point) => Boolean(point.cargoDimensions));
  return (
    <>
      <View style={styles.column}>
        <FieldLabel label={labels.dimensions} entry={help.dimensions} />
        <View style={styles.sides}>
          {sides.map(([field, label]) => (
            <View key={field} style={[styles.side, { minWidth: 64 * fontScale }]}>
              <PointInput
                pointKey={pointKey}
                field={field}
                label={label}
                accessibilityLabel={fill(labels.dimension_accessibility, { label })}
                placeholder="0,0"
                keyboardType="decimal-pad"
                maxLength={11}
              />
            </View>
          ))}
        </View>
      </View>
      <PointInput
        pointKey={pointKey}
        field="cargoVolumeM3"
        label={labels.volume}
        help={help.dimensions}
        keyboardType="decimal-pad"
        maxLength={11}
      />
      {isLegacyShown && (
        <PointInput
          pointKey={pointKey}
          field="cargoDimensions"
          label={labels.legacy_dimensions}
          hint={notes.legacy_dimensions}
          maxLength={200}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.line },
  sides: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
  side: { flex: 1 },
});
