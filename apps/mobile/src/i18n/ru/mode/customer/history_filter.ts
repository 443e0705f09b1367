export const history_filter = {
  outcome_all: "Все",
  outcome_completed: "Выполнены",
  outcome_cancelled: "Отменены",
  outcome_refunded: "Возвраты",
  outcome_disputed: "Споры",
};
