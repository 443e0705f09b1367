export { TimingRow as ScheduleDetailRow } from "../../shared/task/TimingRow";
