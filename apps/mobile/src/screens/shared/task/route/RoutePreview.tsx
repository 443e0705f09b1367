/*
 * Draws a route on a map by its approximate locations, then each point as an open accordion filled
 * by `Stop`. Within a stop the area comes first, then what is unloaded, what is loaded and the
 * time window. Nothing is kept or fetched here. The `seq` of a point is its React key and part of
 * its test ID, so it has to be unique in the list.
 */
import type { RoutePreviewPoint } from "@quorvel/contract/route";
import { isLoading, isUnloading } from "@quorvel/contract/route-operation";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { Accordion } from "#/ui/kit/Accordion";
import { InfoRow } from "#/ui/kit/InfoRow";
import { RouteMap } from "#/ui/map/RouteMap";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { RouteBriefPhotos } from "../RouteBriefPhotos";
import { RouteCargoParameters } from "./RouteCargoParameters";
import { pointLabel, RoutePointHeader } from "./RoutePointHeader";
import { previewTimeWindow } from "./timeWindow";

/**
 * The length is given by the caller and not measured here, where only approximate locations are
 * known. Without it the map has no caption, while 0 would still be shown.
 */
type Props = { points: readonly RoutePreviewPoint[]; approxKm?: number | undefined };

/** A route as a carrier sees it before taking the task: enough to judge, without the addresses. */
export function RoutePreview({ points, approxKm }: Props) {
  const { colors } = useTheme();
  return (
    <View testID="route-preview" style={styles.column}>
      <RouteMap
        points={points.map(({ seq, operation, locationApprox }) => ({
          seq,
          operation,
          ...locationApprox,
        }))}
        caption={approxKm === undefined ? null : fill(task_route.total, { km: approxKm })}
        note={task_route.preview_map_hint}
        testID="route-preview-map"
      />
      {points.map((point) => (
        <View key={point.seq} style={[styles.point, { borderTopColor: colors.border }]}>
          <Accordion
            startsOpen
            label={pointLabel(point.seq, point.operation)}
            header={<RoutePointHeader seq={point.seq} operation={point.operation} />}
            testID={`route-preview-point-${point.seq}`}
          >
            <Stop point={point} />
          </Accordion>
        </View>
      ))}
    </View>
  );
}

function Stop({ point }: { point: RoutePreviewPoint }) {
  const { operation, cargoTitles, cargoDescription } = point;
  // Decides how titles are read when `unloadCargoTitles` is missing. With `cargoTitles` of "Sand",
  // a mere unloading point lists Sand as unloaded, while a mixed point lists it under loading only
  // and shows no unloaded titles.
  const mixed = operation === "both";
  // Older servers list what is unloaded at a mere unloading point in `cargoTitles`.
  const unloaded = point.unloadCargoTitles ?? (mixed ? [] : cargoTitles);
  // A bare placeholder gives the title alone: "Sand" stays "Sand". A mixed point lists titles of
  // both kinds, so there the text has to say that this one is loaded.
  const loadingText = mixed ? task_route.preview_load_title : "{{cargo}}";
  return (
    <>
      <InfoRow icon="map-pin" tone="primary">
        {point.areaLabel ?? task_route.preview_area_unknown}
      </InfoRow>
      {isUnloading(operation) && (
        <>
          <Titles titles={unloaded} text={task_route.preview_unload_title} />
          <RouteCargoParameters metrics={point.unloadMetrics} unloading mixed={mixed} />
        </>
      )}
      {isLoading(operation) && (
        <>
          <Titles titles={cargoTitles} text={loadingText} />
          <RouteCargoParameters metrics={point.loadMetrics} mixed={mixed} />
          <RouteBriefPhotos urls={point.briefPhotoUrls} />
          {cargoDescription ? <InfoRow icon="container">{cargoDescription}</InfoRow> : null}
        </>
      )}
      <InfoRow icon="calendar">{previewTimeWindow(point)}</InfoRow>
    </>
  );
}

/**
 * An empty list draws no rows, so `Stop` can pass one without a check.
 */
const Titles = ({ titles, text }: { titles: readonly string[]; text: string }) =>
  titles.map((cargo, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two batches may bear the same name
    <InfoRow key={index} icon="tag" tone="primary">
      {fill(text, { cargo })}
    </InfoRow>
  ));

const styles = StyleSheet.create({
  column: { gap: space.row },
  point: { paddingTop: space.item, borderTopWidth: StyleSheet.hairlineWidth },
});
