import { innOfPhone } from "./inn";

/** A person's data at the tax service and in the state registers. The marketplace asks for it. */
export type TaxRecord = {
  inn: string;
  /** Whether the INN can be found by the passport. */
  isFound: boolean;
  /** Whether the passport has the same name as the account. */
  nameMatches: boolean;
  /** Null: the tax service can't tell at the moment. */
  selfEmployed: boolean | null;
  entrepreneur: {
    status: "active" | "terminated";
    ogrnip: string;
    registeredAt: string;
    nameMatches: boolean;
  } | null;
};

export const newTaxRecord = (phone: string): TaxRecord => ({
  inn: innOfPhone(phone),
  isFound: true,
  nameMatches: true,
  selfEmployed: true,
  entrepreneur: null,
});

export const entrepreneur = (since: string): TaxRecord["entrepreneur"] => ({
  status: "active",
  ogrnip: "326690000012345",
  registeredAt: since,
  nameMatches: true,
});
