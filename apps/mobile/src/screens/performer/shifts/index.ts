export { PerformerShiftsScreen } from "./PerformerShiftsScreen";
