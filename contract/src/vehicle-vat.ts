import type { CargoVatRate } from "./shared";

/** The VAT contained in a cargo price, rounded half up to a whole kopeck. */
export function cargoVatAmounts(priceKop: number | bigint | string, rate: CargoVatRate) {
  // `BigInt` would read blank text as 0, and also accept hexadecimal numbers.
  if (typeof priceKop === "string" && !/^-?\d+$/.test(priceKop)) {
    throw new Error("Cargo price is not a whole number of kopecks");
  }
  const price = BigInt(priceKop);
  if (price < 0n) throw new Error("Negative cargo price");
  const percent = rate === "none" ? 0n : BigInt(rate);
  const gross = 100n + percent;
  const tax = (price * percent * 2n + gross) / (gross * 2n);
  return {
    rate,
    taxKop: rate === "none" ? null : tax.toString(),
    netKop: (price - tax).toString(),
  };
}
