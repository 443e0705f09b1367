export const field_help = {
  close: "Закрыть подсказку",
  button: "Подсказка: {{title}}",
};
