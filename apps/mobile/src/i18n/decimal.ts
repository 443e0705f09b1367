import { formatInteger } from "./money";

/** At most three decimals after a comma: "1,5", "1 250". */
export function formatDecimal(value: number): string {
  const [whole = "0", rest] = String(Math.round(value * 1000) / 1000).split(".");
  return formatInteger(Number(whole)) + (rest ? `,${rest}` : "");
}
