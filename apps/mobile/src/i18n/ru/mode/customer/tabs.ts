/**
 * Labels that separate the customer's active tasks from the past ones.
 */
export const tabs = {
  active: "Активные",
  history: "История",
};
