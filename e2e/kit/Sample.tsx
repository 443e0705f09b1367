/*
 * Gives the sample pages their common frame: `Samples` is the scrolling page and `Sample` a
 * captioned group inside it.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

/**
 * Padding and gaps belong to the content container, so they scroll along with the content instead
 * of narrowing the visible area.
 */
export function Samples({ children }: { children: ReactNode }) {
  return <ScrollView contentContainerStyle={styles.samples}>{children}</ScrollView>;
}

export function Sample({ of, children }: { of: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <Text variant="small" color="textSecondary">
        {of}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  samples: { padding: space.screen, gap: space.block },
  sample: { gap: space.item },
});
