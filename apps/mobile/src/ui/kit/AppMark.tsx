import { Image, StyleSheet } from "react-native";
import icon from "../../../assets/icon.png";

/** The application's own picture, as the phone's home screen has it. */
export function AppMark() {
  return <Image source={icon} aria-hidden style={styles.mark} />;
}

const styles = StyleSheet.create({
  mark: { width: 64, height: 64, borderRadius: 16, marginBottom: 16 },
});
