import type { Crash } from "./crash.types";

export const crash: Crash = {
  init: () => {},
  report: () => {},
  leaveBreadcrumb: () => {},
};
