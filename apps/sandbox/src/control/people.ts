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
  /** Lets everybody's access tokens expire, or one person's. Refresh tokens stay valid. */
  expireAccessTokens(whose: { phone?: string }): Nothing;
  /** Ends everybody's sessions, or one person's: both tokens become invalid. */
  endSessions(whose: { phone?: string }): Nothing;
  /** Signs in without a code. Creates the account if there is none. */
  signIn(who: { phone: string }): AuthResponse & { me: MeResponse };
  /** Changes any fields of an account. Creates the account if there is none. */
  changePerson(change: {
    phone: string;
    me?: Partial<MeResponse>;
    storeDemo?: boolean;
    /** The bank for payouts; null: the person hasn't chosen one. */
    bank?: SbpBank | null;
    /** When the person linked their account at the tax service; null: they haven't. */
    cabinetBoundAt?: string | null;
    /** How the person works and pays taxes. */
    work?: Partial<Work>;
    /** The accepted edition of each legal document, by its type. */
    accepted?: Partial<Record<LegalDocType, string>>;
  }): PersonState;
  person(who: { phone: string }): PersonState;
  /** Changes a performer's access to a subcategory that takes experience. */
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
