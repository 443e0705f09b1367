import type { MyOperatorMeasure } from "@quorvel/contract";
import { decideAppeal, measuresOf, newMeasure } from "../people/measures";
import type { World } from "../world";
import type { Nothing } from ".";

export type MeasureCalls = {
  /** Places a measure on an account, or puts one into its archive. */
  addMeasure(measure: {
    phone: string;
    isArchived?: boolean;
    fields?: Partial<MyOperatorMeasure>;
  }): { measureId: string };
  /** Decides a person's appeal against their measures. */
  decideAppeal(decision: { phone: string; isLifted: boolean }): Nothing;
};

export const measureCalls = (world: World): MeasureCalls => ({
  addMeasure({ phone, isArchived = false, fields }) {
    const { items, history } = measuresOf(world.people.known(phone));
    const measure = newMeasure(fields);
    (isArchived ? (history ?? []) : items).unshift(measure);
    return { measureId: measure.id };
  },
  decideAppeal({ phone, isLifted }) {
    decideAppeal(world.people.known(phone), isLifted);
    return {};
  },
});
