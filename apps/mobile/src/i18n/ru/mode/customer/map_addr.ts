/**
 * Texts in Russian for the screen that picks a point on the map. A point without an address has
 * its own pair of texts, `unresolved` and `confirm_point`.
 */
export const map_addr = {
  title: "Точка на карте",
  search_label: "Поиск места или адреса",
  search_placeholder: "Населённый пункт, улица или дом",
  search_clear: "Очистить поиск",
  resolving: "Определяем адрес…",
  unresolved: "Адреса здесь нет — это нормально. Задача привяжется к самой точке.",
  confirm: "Использовать этот адрес",
  confirm_point: "Использовать эту точку",
};
