import { innOfPhone } from "./inn";

/** What the tax service and the state registers know of a person, asked or not. */
export type TaxRecord = {
  inn: string;
  /** Their passport leads to the number. */
  isFound: boolean;
  /** The passport has the account's name. */
  nameMatches: boolean;
  /** Null: the service can't say now. */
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
