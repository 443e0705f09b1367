import type { TaskStatus } from "@quorvel/contract/shared";
import type { StyleProp, ViewStyle } from "react-native";
import { useCategoryRequiresIp } from "../../../api/categories";
import { useTaskRoute } from "../../../api/route";
import { fill } from "../../../i18n/fill";
import { task_route } from "../../../i18n/ru/task_route";
import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";

type Props = {
  taskId: string;
  category?: string | null;
  subcategoryCode?: string | null;
  taskStatus?: TaskStatus;
  /** For the performer of the task: the route with its addresses, and the way into a navigator. */
  requireFull?: boolean;
  /** For the customer. */
  customer?: boolean;
  /** Shows the customer where the performer is. */
  trackPerformer?: boolean;
  /** The performer may mark arrivals. */
  arriveEnabled?: boolean;
  /** When they may, while that is still to come. */
  arrivalOpensAt?: Date | null;
  /** Shows the device's own position on the map. */
  showUserPosition?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The route of a transport task, for either side. Draws nothing for other tasks. */
export function TaskRouteCard({ taskId, category, subcategoryCode, requireFull, style }: Props) {
  const isTransport = useCategoryRequiresIp(category, subcategoryCode);
  const route = useTaskRoute(taskId, { enabled: isTransport, requireFull }).data;
  if (!isTransport || !route?.summary.totalPoints) return null;
  const { totalPoints: total, pickupCount: pickup, dropoffCount: dropoff } = route.summary;
  return (
    <Card style={style}>
      <Text variant="cardTitle">{task_route.title}</Text>
      <Text>{fill(task_route.summary, { total, pickup, dropoff })}</Text>
    </Card>
  );
}
