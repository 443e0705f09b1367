/**
 * Texts for accepting or disputing a finished task. `{{hours}}` needs a value before
 * `auto_confirm_label` is shown.
 */
export const review = {
  title: "Подтверждение работы",
  subtitle_completed: "Исполнитель прислал результат. Подтвердите или откройте спор.",
  auto_confirm_label: "Авто-подтверждение через {{hours}} ч",
  confirm_btn: "Подтвердить выполнение",
  dispute_btn: "Открыть спор",
  no_photos: "Фото результата не прикреплены.",
};
