export const cancel_reason = {
  title: "Отмена задачи",
  warning_body: "Исполнитель уже назначен и получит уведомление об отмене. Деньги вернутся на карту в течение 1–7 дней.",
  comment_placeholder: "Комментарий (необязательно)",
  comment_placeholder_other: "Опишите причину",
  comment_hint_other: "Для причины «Другое» комментарий обязателен — не короче 3 символов.",
  confirm_btn: "Отменить задачу",
  cancel_btn: "Не отменять",
  labels: {
    no_longer_needed: "Задача больше не нужна",
    found_offplatform: "Нашёл исполнителя вне платформы",
    performer_unresponsive: "Исполнитель не выходит на связь",
    rescheduled: "Перенёс на другое время",
    changed_mind: "Передумал",
    other: "Другое",
  },
};
