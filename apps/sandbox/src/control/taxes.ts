import type { TaxRecord } from "../taxes/record";
import { checkAgain } from "../taxes/status";
import type { World } from "../world";
import type { Nothing } from ".";

export type TaxCalls = {
  /** Changes what the tax service and the registers know of a person, until somebody asks them. */
  changeTaxRecord(change: { phone: string } & Partial<TaxRecord>): TaxRecord;
  /** The marketplace looks into the registers by itself, as it does each quarter. */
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
