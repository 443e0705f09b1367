/*
 * Lays out a tab's screen: the header on top, the content under it. Props other than `children` go
 * to the header untouched.
 */
import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { TabHeader } from "#/ui/kit/TabHeader";

type Props = ComponentProps<typeof TabHeader> & { children: ReactNode };

/** A screen that one of the performer's tabs opens. */
export function TabScreen({ children, ...header }: Props) {
  // Only the top inset is added, because the tab bar already takes up the lower one.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <TabHeader {...header} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
