import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { IconButton } from "./IconButton";

/**
 * An icon button at the end of a header. Its icon lines up with the edge of the screen's content.
 */
export const HeaderButton = (props: Omit<ComponentProps<typeof IconButton>, "color" | "style">) => (
  <IconButton {...props} color="brandPrimary" style={styles.button} />
);

const styles = StyleSheet.create({ button: { alignItems: "flex-end" } });
