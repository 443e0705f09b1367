import { StyleSheet, View } from "react-native";
import type { GeoPoint } from "../geo/distance";
import { space } from "../metrics";
import { TaskMiniMap } from "./TaskMiniMap";

type Props = {
  lat: number;
  lng: number;
  category: string | null;
  subcategoryCode?: string | null;
  meetingPoint?: GeoPoint | null;
  height?: number;
};

/** The task's place in a summary. */
export function TaskLocationMap({ lat, lng, height = 200, ...rest }: Props) {
  return (
    <View style={styles.below}>
      <TaskMiniMap taskLat={lat} taskLng={lng} height={height} showUserPosition={false} {...rest} />
    </View>
  );
}

const styles = StyleSheet.create({ below: { marginTop: space.item } });
