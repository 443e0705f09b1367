/**
 * Texts for the bank's 3DS page and the question asked before leaving it, whose body warns that a
 * payment just confirmed may still be finishing.
 */
export const payment_webview = {
  title: "3DS-подтверждение",
  loading: "Загружаем страницу банка…",
  load_failed: "Не удалось загрузить страницу банка",
  cancel_confirm_title: "Отменить оплату?",
  cancel_confirm_body: "Если только что подтвердили оплату на стороне банка — подождите ещё несколько секунд, окно закроется автоматически.",
  cancel_confirm_keep: "Подождать",
  cancel_confirm_close: "Закрыть",
};
