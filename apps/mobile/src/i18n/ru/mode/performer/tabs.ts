/**
 * Labels of the performer's tabs; `shifts` reads "Мои задачи", not shifts.
 */
export const tabs = {
  feed: "Задачи",
  shifts: "Мои задачи",
  wallet: "Выплаты",
  events: "События",
  profile: "Профиль",
};
