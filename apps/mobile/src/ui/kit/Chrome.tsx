import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import { OfflineStatusBanner } from "../../offline/OfflineStatusBanner";
import { FormScrollView } from "./FormScrollView";
import { ScreenHeader } from "./ScreenHeader";
import { useTaskScrollSafeArea } from "./taskScrollSafeArea";

type Props = {
  title: string;
  onBack: () => void;
  backLabel?: string;
  /** Tells how the unsent actions of this task fare. */
  offlineTaskId?: string;
  /** Stays below the header while the rest scrolls. */
  pinned?: ReactNode;
  children: ReactNode;
};

/** The frame of the screens that follow one task, for both of its sides. */
export function Chrome({ offlineTaskId, pinned, children, ...header }: Props) {
  const { edges, contentStyle } = useTaskScrollSafeArea(margin);
  return (
    <SafeAreaView edges={edges} style={styles.screen}>
      <ScreenHeader {...header} />
      {offlineTaskId !== undefined && <OfflineStatusBanner taskId={offlineTaskId} />}
      {pinned}
      <FormScrollView contentContainerStyle={[styles.content, contentStyle]}>
        {children}
      </FormScrollView>
    </SafeAreaView>
  );
}

/** Narrower than elsewhere: a task is a long column of cards. */
const margin = 16;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: margin, gap: 8 },
});
