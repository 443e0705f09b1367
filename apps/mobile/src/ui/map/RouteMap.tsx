/*
 * Draws a route as a line with numbered pins on a framed map, and puts the legend, caption and
 * notes below it. The camera from useMapCamera joins the parts: FramedMap connects it to the map,
 * while the automatic fit and the buttons move it. The order of the points matters, because the
 * line joins them as given and the first one sets where the map opens. A live position gets a
 * marker of its own and takes part in the fitting.
 */
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Marker, Polyline } from "#/platform/map/mapView";
import { getDevicePosition } from "../geo/devicePosition";
import type { GeoPoint } from "../geo/distance";
import { useLocationForMap } from "../geo/useLocationForMap";
import { Text } from "../kit/Text";
import { space } from "../metrics";
import { InfoBanner } from "../notices/InfoBanner";
import { useTheme } from "../theme";
import { FramedMap } from "./FramedMap";
import { MapButton } from "./MapButton";
import { mapPoint } from "./mapPoint";
import { PerformerMarker } from "./PerformerMarker";
import { RouteLegend } from "./RouteLegend";
import { RoutePointPin } from "./RoutePointPin";
import { useAutomaticFit, useMapCamera } from "./useMapCamera";

export type RouteMapPoint = GeoPoint & {
  /** The number in the pin. */
  seq: number;
  operation: RoutePointOperation;
  /** The performer has marked the arrival. */
  arrived?: boolean;
};

type Props = {
  /** In the route's order. */
  points: RouteMapPoint[];
  /** The performer's position. */
  livePoint?: GeoPoint | null;
  /** The performer's next stop: the map opens on this stop and the performer. */
  heading?: GeoPoint | null;
  /** Says what is wrong with the performer's position, such as that it is old. */
  liveNote?: string | null;
  height?: number;
  showUserPosition?: boolean;
  caption?: string | null;
  /** A fainter line under the caption. */
  note?: string | null;
  /** The map fills a card from edge to edge. */
  embedded?: boolean;
  /** From one side of the screen to the other, without a frame. */
  wholeWidth?: boolean;
  testID?: string;
};

/**
 * Goes both to useMapCamera and to the map's first region, so the camera's idea of the zoom agrees
 * with what the map opens with.
 */
const startZoom = 13;

export function RouteMap({
  points,
  livePoint = null,
  heading = null,
  liveNote = null,
  height = 260,
  showUserPosition = false,
  caption = null,
  note = null,
  embedded = false,
  wholeWidth = false,
  testID,
}: Props) {
  const { colors } = useTheme();
  // Called on each render, even when the position isn't to be shown, because a hook can't stand in
  // a condition; the flag tells it which case this is. A refusal leaves the locate button in place
  // but disabled.
  const { refused } = useLocationForMap(
    showUserPosition,
    "Покажем вашу позицию на карте маршрута, чтобы вы видели, где находитесь.",
  );

  const camera = useMapCamera(startZoom);
  // The fit button shows the whole route, with the performer if known, even when the automatic fit
  // has chosen only the performer and the next stop.
  const fitAll = () => camera.fit(livePoint ? [...points, livePoint] : points);
  // A text compares by its content, while `points` may be a new array on each render. Points at
  // 1,2 and 3,4 give "1,2|3,4".
  const places = points.map(({ lat, lng }) => `${lat},${lng}`).join("|");
  const isOnTheWay = livePoint !== null && heading !== null;
  // The key says what is to be fitted and leaves out the performer's coordinates: a next stop at
  // 3,4 gives "3,4 live". A new position alone therefore doesn't change the key, but a new next
  // stop does, and so does the performer's appearing or going. Without a next stop the key is
  // built from all the points. The function beside it makes the same choice, so the two have to be
  // changed together.
  const onMapLoaded = useAutomaticFit(
    isOnTheWay ? `${heading.lat},${heading.lng} live` : livePoint ? `${places} live` : places,
    () => (isOnTheWay ? camera.fit([livePoint, heading]) : fitAll()),
  );
  // When the position can't be had, the map stays where it is. The empty handler keeps that
  // failure from becoming an unhandled rejection.
  const locate = () => void getDevicePosition().then(camera.centerTo, () => {});

  // An empty route still needs a place for the map to open, so 0,0 stands in for the first point.
  const start = points[0] ?? { lat: 0, lng: 0 };
  // Drawn only from two points on, since a single point makes no line.
  const line = points.map(mapPoint);

  // Each marker's key joins the number and the place, so a point that is moved or renumbered gets
  // a new marker, while one that is only marked as arrived keeps its own. `embedded` and
  // `wholeWidth` both remove the frame and differ in the padding of what stands below the map.
  return (
    <View testID={testID} style={styles.whole}>
      <FramedMap
        camera={camera}
        start={{ ...start, zoom: startZoom }}
        height={height}
        showUserPosition={showUserPosition}
        onMapLoaded={onMapLoaded}
        buttons={
          <>
            <MapButton
              icon="maximize"
              label={task_route.map_fit}
              onPress={fitAll}
              testID="route-map-fit"
            />
            {showUserPosition && (
              <MapButton
                icon="target"
                label={task_route.map_locate}
                disabled={refused}
                onPress={locate}
                testID="route-map-locate"
              />
            )}
          </>
        }
        testPrefix="route-map"
        style={(embedded || wholeWidth) && styles.flush}
      >
        {line.length > 1 && (
          <Polyline points={line} strokeColor={colors.brandPrimary} strokeWidth={3} />
        )}
        {points.map(({ seq, operation, arrived, ...place }) => (
          <Marker key={`${seq} ${place.lat},${place.lng}`} point={mapPoint(place)}>
            <RoutePointPin seq={seq} operation={operation} colors={colors} muted={arrived} />
          </Marker>
        ))}
        {livePoint && <PerformerMarker isCarrier place={livePoint} />}
      </FramedMap>
      <View style={[styles.below, embedded && styles.inset, wholeWidth && styles.margins]}>
        <RouteLegend operations={points.map(({ operation }) => operation)} live={!!livePoint} />
        {caption ? (
          <Text variant="label" color="textSecondary">
            {caption}
          </Text>
        ) : null}
        {note ? (
          <Text variant="small" color="textSecondary">
            {note}
          </Text>
        ) : null}
        {liveNote ? <InfoBanner text={liveNote} testID="route-map-location-note" /> : null}
      </View>
    </View>
  );
}

/**
 * `flush` takes effect because FramedMap puts the style it is given after its own border and
 * corners. `inset` also pads the bottom, as the texts there end the card, while `margins` only
 * keeps them off the screen's sides.
 */
const styles = StyleSheet.create({
  whole: { gap: space.item },
  flush: { borderWidth: 0, borderRadius: 0 },
  below: { gap: space.line },
  margins: { paddingHorizontal: space.screen },
  inset: { paddingHorizontal: space.card, paddingTop: space.item, paddingBottom: space.card },
});
