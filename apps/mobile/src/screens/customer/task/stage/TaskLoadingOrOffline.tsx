import { StyleSheet, View } from "react-native";
import { useIsOnline } from "#/base/connectivity";
import { offline } from "#/i18n/ru/offline";
import { Text } from "#/ui/kit/Text";
import { NotLoaded } from "#/ui/loaded/NotLoaded";
import type { Reading } from "#/ui/loaded/reading";
import { space } from "#/ui/metrics";

/** Stands in for a task that isn't loaded yet. */
export function TaskLoadingOrOffline({ query }: { query: Reading }) {
  const online = useIsOnline();
  if (online || query.data) return <NotLoaded query={query} />;
  return (
    <View style={styles.column}>
      <Text color="textSecondary" style={styles.text}>
        {offline.task_not_cached}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: "center", padding: 2 * space.screen },
  text: { textAlign: "center" },
});
