/** The Russian form that a whole number takes: 1 задача, 2 задачи, 5 задач. */
export function pluralForm(n: number): "one" | "few" | "many" {
  const hundred = n % 100;
  if (hundred >= 11 && hundred <= 14) return "many";
  const digit = n % 10;
  if (digit === 1) return "one";
  return digit === 2 || digit === 3 || digit === 4 ? "few" : "many";
}

/** The text that fits a number; its sign doesn't matter. */
export function pluralRu(n: number, one: string, few: string, many: string): string {
  return { one, few, many }[pluralForm(Math.abs(n))];
}
