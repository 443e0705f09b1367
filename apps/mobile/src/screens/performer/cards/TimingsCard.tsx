import { useNow } from "../../../ui/useNow";
import { PlannedAndActual, type TaskTimes } from "../../shared/task/PlannedAndActual";

/** The task's times as planned and as they came. */
export const TimingsCard = ({ task }: { task: TaskTimes }) => (
  <PlannedAndActual task={task} now={useNow(30_000)} isDelivery={Boolean(task.deliveryWindowEnd)} />
);
