export { ChatTaskScreen } from "./ChatTaskScreen";
export { CounterpartyProfileScreen } from "./CounterpartyProfileScreen";
