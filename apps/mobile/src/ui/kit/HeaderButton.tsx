import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { IconButton } from "./IconButton";

/** An action at the end of a header: its icon ends where the screen's content does. */
export const HeaderButton = (props: Omit<ComponentProps<typeof IconButton>, "color" | "style">) => (
  <IconButton {...props} color="brandPrimary" style={styles.button} />
);

const styles = StyleSheet.create({ button: { alignItems: "flex-end" } });
