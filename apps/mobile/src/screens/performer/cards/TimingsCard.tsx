import { PlannedAndActual, type TaskTimes } from "#/screens/shared/task/PlannedAndActual";
import { useNow } from "#/ui/useNow";

/** The task's times as planned and as they came. */
export const TimingsCard = ({ task }: { task: TaskTimes }) => (
  <PlannedAndActual task={task} now={useNow(30_000)} isDelivery={Boolean(task.deliveryWindowEnd)} />
);
