import { customer } from "./customer";
import { observer } from "./observer";
import { performer } from "./performer";
import { shared } from "./shared";

export const mode = {
  customer,
  observer,
  shared,
  performer,
};
