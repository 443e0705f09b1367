/**
 * Texts of the performer's refusal of a task, with a label for each reason's code. The comment is
 * optional except for `other`, whose placeholder and hint ask for at least 3 characters.
 * `selfie_check_failed` is worded as the platform's act, not as the performer's choice.
 */
export const cancel_reason = {
  title: "Причина отмены",
  comment_placeholder: "Комментарий (необязательно)",
  comment_placeholder_other: "Опишите причину",
  comment_hint_other: "Для причины «Другое» комментарий обязателен — не короче 3 символов.",
  confirm_btn: "Отказаться",
  cancel_btn: "Отмена",
  cancel_reason_labels: {
    emergency: "Форс-мажор (болезнь, ЧП)",
    schedule_conflict: "Не успеваю по времени",
    task_mismatch: "Задача не соответствует описанию",
    location_issue: "Проблема с адресом / далеко",
    customer_unreachable: "Заказчик не выходит на связь",
    changed_mind: "Передумал / не подходит",
    other: "Другое",
    selfie_check_failed: "Снят платформой: не пройдена проверка личности",
  },
};
