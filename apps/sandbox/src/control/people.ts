import type {
  AuthResponse,
  LegalDocType,
  MeResponse,
  PerformerSubcategoryAccessRow,
  RegisterPushTokenRequest,
  SbpBank,
} from "@quorvel/contract";
import { newPerson, now, type Person, shortRecord } from "../people/person";
import { setAccess } from "../people/proAccess";
import type { Work } from "../people/work";
import type { World } from "../world";
import type { Nothing } from ".";

type PersonState = {
  me: MeResponse;
  pushTokens: RegisterPushTokenRequest[];
  accepted: Record<string, string>;
};

/** People and their sessions. */
export type PeopleCalls = {
  /** Everybody's access tokens, or one person's. Refresh tokens stay good. */
  expireAccessTokens(whose: { phone?: string }): Nothing;
  /** Everybody's sessions, or one person's: neither token is good any more. */
  endSessions(whose: { phone?: string }): Nothing;
  /** Signs in without a code, and makes the account when there is none. */
  signIn(who: { phone: string }): AuthResponse & { me: MeResponse };
  /** Changes any fields of an account, and makes it when there is none. */
  changePerson(change: {
    phone: string;
    me?: Partial<MeResponse>;
    storeDemo?: boolean;
    /** Where payouts go; null: nobody chose one. */
    bank?: SbpBank | null;
    /** Since when the tax service's cabinet is bound; null: it isn't. */
    cabinetBoundAt?: string | null;
    /** What they may work as. */
    work?: Partial<Work>;
    /** The editions of documents that they have accepted, by type. */
    accepted?: Partial<Record<LegalDocType, string>>;
  }): PersonState;
  person(who: { phone: string }): PersonState;
  /** How far a performer's access to work that takes experience has come. */
  changeAccess(change: {
    phone: string;
    subcategoryId: string;
    fields: Partial<PerformerSubcategoryAccessRow>;
  }): Nothing;
};

const stateOf = ({ me, pushTokens, accepted }: Person): PersonState => ({
  me,
  pushTokens: [...pushTokens.values()],
  accepted: Object.fromEntries([...accepted].map(([type, { version }]) => [type, version])),
});

export function peopleCalls({ people, sessions }: World): PeopleCalls {
  const someone = (phone?: string) => (phone === undefined ? undefined : people.known(phone));
  const knownOrNew = (phone: string) => people.withPhone(phone) ?? people.add(newPerson(phone));
  return {
    expireAccessTokens({ phone }) {
      sessions.expireAccess(someone(phone));
      return {};
    },
    endSessions({ phone }) {
      sessions.closeAll(someone(phone));
      return {};
    },
    signIn({ phone }) {
      const person = knownOrNew(phone);
      return { ...sessions.open(person), user: shortRecord(person), me: person.me };
    },
    changePerson({ phone, me, storeDemo, work, bank, cabinetBoundAt, accepted = {} }) {
      const person = knownOrNew(phone);
      Object.assign(person.me, me);
      Object.assign(person.work, work);
      for (const [type, version] of Object.entries(accepted)) {
        person.accepted.set(type as LegalDocType, { version, acceptedAt: now() });
      }
      if (bank !== undefined) person.bank = bank;
      if (cabinetBoundAt !== undefined) person.cabinet.boundAt = cabinetBoundAt;
      person.storeDemo = storeDemo ?? person.storeDemo;
      return stateOf(person);
    },
    person: ({ phone }) => stateOf(people.known(phone)),
    changeAccess({ phone, subcategoryId, fields }) {
      setAccess(people.known(phone), subcategoryId, fields);
      return {};
    },
  };
}
