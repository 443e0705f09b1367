import type { CustomerPartyKind, PerformerTaxKind } from "@quorvel/contract/shared";
import { fill } from "#/i18n/fill";
import { business_customer } from "#/i18n/ru/business_customer";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";

type TaxKind = PerformerTaxKind | null | undefined;

/** A business customer changes the tax that a self-employed performer pays. */
export function businessCustomerTaxHint(
  customer: CustomerPartyKind | undefined,
  taxKind: TaxKind,
): string | null {
  if (customer !== "org" && customer !== "ip") return null;
  return business_customer[`performer_${customer}${taxKind === "npd" ? "" : "_plain"}`];
}

type Fee = {
  taxKind: TaxKind;
  /** The marketplace's fee in whole percent. */
  feeRate: number;
  /** The price before the fee in rubles; the hint of an accepted task names it. */
  gross?: string;
  customer: CustomerPartyKind | undefined;
};

/** What the marketplace keeps, and the taxes that the performer pays besides. */
export function performerFeeHint({ taxKind, feeRate, gross, customer }: Fee): string {
  const texts = gross === undefined ? task_detail : accepted;
  return fill(taxKind === "npd" ? texts.fee_hint : texts.fee_hint_ip, {
    fee: feeRate,
    gross: gross ?? "",
    npd: customer === "ip" || customer === "org" ? 6 : 4,
  });
}
