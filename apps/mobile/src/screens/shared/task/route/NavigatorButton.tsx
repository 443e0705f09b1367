/*
 * Draws the button that opens the navigator for a route, with a hint under it. `useNavigator` does
 * the work: it takes the task and its points, and gives back the press handler and the `busy` flag
 * that the button shows as loading.
 */
import type { RoutePointView } from "@quorvel/contract/route";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useNavigator } from "./useNavigator";

type Props = { taskId: string; points: RoutePointView[] };

export function NavigatorButton({ taskId, points }: Props) {
  const navigator = useNavigator(taskId, points);
  return (
    <View style={styles.navigator}>
      <Button
        label={task_route.open_navigator}
        variant="secondaryOutlined"
        loading={navigator.busy}
        onPress={navigator.open}
        testID="task-route-open-navigator"
      />
      <Text variant="small" color="textSecondary">
        {task_route.navigator_hint}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ navigator: { gap: space.line } });
