/**
 * Texts for sharing a waybill, with advice to reopen it after a failure.
 */
export const waybill_viewer = {
  share: "Поделиться",
  share_error: "Не удалось поделиться накладной. Попробуйте открыть её заново.",
};
