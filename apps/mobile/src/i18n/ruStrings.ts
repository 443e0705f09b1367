import { about } from "./ru/about";
import { auth } from "./ru/auth";
import { blocked } from "./ru/blocked";
import { business_customer } from "./ru/business_customer";
import { business_identity } from "./ru/business_identity";
import { cargo_form } from "./ru/cargo_form";
import { cargo_liability } from "./ru/cargo_liability";
import { common } from "./ru/common";
import { counterparty } from "./ru/counterparty";
import { errors } from "./ru/errors";
import { field_help } from "./ru/field_help";
import { legal } from "./ru/legal";
import { mode } from "./ru/mode";
import { offline } from "./ru/offline";
import { onboard } from "./ru/onboard";
import { operator_measures } from "./ru/operator_measures";
import { prohibited_cargo } from "./ru/prohibited_cargo";
import { service_acts } from "./ru/service_acts";
import { set } from "./ru/set";
import { settlement_statements } from "./ru/settlement_statements";
import { support } from "./ru/support";
import { task_incident } from "./ru/task_incident";
import { task_route } from "./ru/task_route";
import { waitlist } from "./ru/waitlist";
import { waybill_viewer } from "./ru/waybill_viewer";

/** Every text of the application. A text `a.b.c` stands in the file `ru/a.ts` or `ru/a/b.ts`. */
export const ruStrings = {
  waybill_viewer,
  offline,
  common,
  auth,
  blocked,
  operator_measures,
  onboard,
  set,
  support,
  errors,
  settlement_statements,
  legal,
  waitlist,
  service_acts,
  counterparty,
  about,
  prohibited_cargo,
  task_incident,
  task_route,
  field_help,
  cargo_form,
  cargo_liability,
  business_customer,
  business_identity,
  mode,
};
