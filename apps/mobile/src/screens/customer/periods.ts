import { payments } from "#/i18n/ru/mode/customer/payments";

/** The periods by which a customer can filter a list. */
export const periods = [
  { key: "all", label: payments.filter_period_all },
  { key: "7d", label: payments.filter_period_7d },
  { key: "30d", label: payments.filter_period_30d },
  { key: "90d", label: payments.filter_period_90d },
] as const;
