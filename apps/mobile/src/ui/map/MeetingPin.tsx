/*
 * Draws a "users" icon on a disc in the caller's colours; at the default size of 32 the icon gets
 * Math.round(18.56) = 19.
 */
import { StyleSheet, View } from "react-native";
import { Icon } from "../kit/Icon";
import { Disc } from "./Disc";

type Props = { size?: number; bg: string; fg: string };

export function MeetingPin({ size = 32, bg, fg }: Props) {
  return (
    <View style={styles.pin}>
      <Disc size={size} color={bg}>
        <Icon name="users" size={Math.round(size * 0.58)} color={fg} />
      </Disc>
    </View>
  );
}

const styles = StyleSheet.create({ pin: { padding: 1 } });
