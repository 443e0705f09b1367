import type { ComponentProps } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { useBackKey } from "#/ui/kit/useBackKey";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { ObserverTaskCard } from "../ObserverTaskCard";

type Props = Pick<
  ComponentProps<typeof ObserverTaskCard>,
  "task" | "categoryName" | "modeSwitch"
> & { onClose: () => void };

/** The task whose pin was pressed. In large type it may be higher than the map, and then scrolls. */
export function ObserverPreview(props: Props) {
  const isNarrow = useIsNarrow();
  useBackKey(props.onClose);
  return (
    <ScrollView style={styles.whole}>
      <ObserverTaskCard {...props} titleLines={isNarrow ? 4 : 2} testPrefix="obs-preview" />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ whole: { flexGrow: 0, flexShrink: 1 } });
