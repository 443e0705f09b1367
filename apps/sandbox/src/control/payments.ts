import type { SavedCard } from "@quorvel/contract";
import { saveCard } from "../bank/bank";
import { settlePayment } from "../tasks/payment";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type PaymentCalls = {
  /** The bank refuses the next payments, on its page and on saved cards. */
  failPayments(which: { times?: number }): Nothing;
  /** The bank accepts or refuses a task's payment, without anybody on the payment page. */
  settlePayment(answer: { taskId: string; paid: boolean }): Nothing;
  /** Gives a person a saved card. The first one is the default. */
  addCard(card: { phone: string; fields?: Partial<SavedCard> }): { cardId: string };
};

export const paymentCalls = (world: World): PaymentCalls => ({
  failPayments({ times = 1 }) {
    world.bank.failNext(times);
    return {};
  },
  settlePayment({ taskId, paid }) {
    settlePayment(world, knownTask(world, taskId), paid);
    return {};
  },
  addCard({ phone, fields }) {
    const person = world.people.known(phone);
    const card = saveCard(person, { number: "2200000000000053", expires: "1230" });
    return { cardId: Object.assign(card, fields).id };
  },
});
