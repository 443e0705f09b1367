/**
 * Texts of the task's summary; the breakdown needs both `rate` and `hours`.
 */
export const summary = {
  brief_photo_label: "Фото задачи",
  hourly_rate_breakdown: "{{rate}} ₽/час × {{hours}} — цена задачи фиксированная",
};
