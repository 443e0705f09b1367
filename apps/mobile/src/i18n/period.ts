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

/** The month of a document. */
export type Period = { periodYear: number; periodMonth: number };

/** "Март 2026" */
export const periodTitle = ({ periodYear, periodMonth }: Period): string =>
  `${names[periodMonth - 1] ?? ""} ${periodYear}`;
