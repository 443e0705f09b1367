const names = [
  "Январь",
  "Февраль",
  "Март",
  "Апрель",
  "Май",
  "Июнь",
  "Июль",
  "Август",
  "Сентябрь",
  "Октябрь",
  "Ноябрь",
  "Декабрь",
];

/** A month that papers are about. */
export type Period = { periodYear: number; periodMonth: number };

/** "Март 2026" */
export const periodTitle = ({ periodYear, periodMonth }: Period): string =>
  `${names[periodMonth - 1] ?? ""} ${periodYear}`;
