import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Text } from "../../ui/kit/Text";
import { size, space } from "../../ui/metrics";

type Props = {
  title: string;
  /** At the end of the header. */
  trailing?: ReactNode;
  children: ReactNode;
};

/** A screen that one of the performer's tabs opens. */
export function TabScreen({ title, trailing, children }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.header}>
        <Text role="heading" variant="title" style={styles.title}>
          {title}
        </Text>
        {trailing}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: size.header,
    paddingHorizontal: space.screen,
  },
  title: { flexShrink: 1 },
});
