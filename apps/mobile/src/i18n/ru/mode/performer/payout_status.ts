/**
 * Heading of the payout status and the message when loading it fails.
 */
export const payout_status = {
  title: "Мой статус выплат",
  load_error: "Не удалось загрузить статус.",
};
