import { DeleteAccountRequestSchema, DeleteAccountResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { REFUSED } from "../live/channels";
import { now } from "../people/person";
import { ENDED } from "../tasks/rules";
import type { World } from "../world";

/** A number may be typed with "+7", "7" or "8" in front. */
const subscriber = (phone: string) => phone.slice(-10);

export const accountRoutes = ({ people, sessions, tasks, userSockets }: World) => [
  endpoint({
    method: "DELETE",
    path: "/users/me/account",
    body: DeleteAccountRequestSchema,
    answer: DeleteAccountResponseSchema,
  }).handle(({ person, body }) => {
    if (subscriber(body.phoneConfirmation) !== subscriber(person.me.phone)) {
      throw new Refusal(400, "PHONE_MISMATCH", "Номер не совпадает с номером аккаунта");
    }
    const active = [...tasks.values()].some(
      ({ record, customer, performer }) =>
        (customer === person || performer === person) && !ENDED.includes(record.status),
    );
    if (active) {
      throw new Refusal(409, "ACCOUNT_HAS_ACTIVE_OPS", "Сначала завершите активные задачи");
    }
    people.remove(person);
    sessions.closeAll(person);
    userSockets.close({ key: person.me.id }, REFUSED, "ACCOUNT_DELETED");
    return { deletedAt: now(), biometricKeysPurged: person.me.identityVerifiedAt ? 2 : 0 };
  }),
];
