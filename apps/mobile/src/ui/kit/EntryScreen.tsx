import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../metrics";
import { FormScrollView } from "./FormScrollView";
import { Text } from "./Text";

type Props = {
  title: string;
  subtitle?: string;
  /** Stands above the title. */
  notice?: ReactNode;
  children: ReactNode;
};

/** A screen on the way in: one strong title and one thing to do. */
export function EntryScreen({ title, subtitle, notice, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <FormScrollView
      style={{ paddingTop: top }}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + space.screen }]}
    >
      {notice}
      <View style={styles.head}>
        <Text role="heading" variant="hero">
          {title}
        </Text>
        {subtitle !== undefined && <Text color="textSecondary">{subtitle}</Text>}
      </View>
      {children}
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.screen, paddingTop: space.item, gap: space.block },
  head: { paddingTop: 36, paddingBottom: space.row, gap: space.line },
});
