import type { TaxRecord } from "../taxes/record";
import { checkAgain } from "../taxes/status";
import type { World } from "../world";
import type { Nothing } from ".";

export type TaxCalls = {
  /** Changes a person's data at the tax service. The marketplace learns of it at its next check. */
  changeTaxRecord(change: { phone: string } & Partial<TaxRecord>): TaxRecord;
  /** The marketplace checks a person's tax status, as it does each quarter. */
  checkTaxesAgain(whose: { phone: string }): Nothing;
};

export const taxCalls = (world: World): TaxCalls => ({
  changeTaxRecord: ({ phone, ...fields }) =>
    Object.assign(world.people.known(phone).taxRecord, fields),
  checkTaxesAgain({ phone }) {
    checkAgain(world, world.people.known(phone));
    return {};
  },
});
