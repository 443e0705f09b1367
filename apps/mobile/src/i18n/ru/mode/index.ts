export { customer } from "./customer";
export { observer } from "./observer";
export { performer } from "./performer";
export { shared } from "./shared";
