/**
 * Texts of the form for rating a performer, whose comment is optional.
 */
export const rate = {
  title: "Оцените исполнителя",
  subtitle: "Это поможет другим заказчикам.",
  comment_placeholder: "Опционально: что понравилось",
  submit: "Отправить",
};
