export const card_add = {
  title: "Добавить карту",
  info: "Откроется страница 3DS-подтверждения банка.",
  start: "Начать",
  failed_generic: "Карта не добавлена",
  failed_rejected: "Банк отклонил карту",
  failed_expired: "Время ожидания истекло",
};
