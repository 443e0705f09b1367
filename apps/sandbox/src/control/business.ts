import type { LegalEntityResponse } from "@quorvel/contract";
import { decideIdentity, type IdentityDecision } from "../business/identity";
import { type BusinessReview, reviewBusiness } from "../business/profile";
import { fullNameOf, type RegisteredBusiness } from "../business/registry";
import { connectedBusiness } from "../seed/businesses";
import type { World } from "../world";
import type { Nothing } from ".";

export type BusinessCalls = {
  /** Gives a customer a business that was connected and approved; `profile` changes what it says. */
  connectBusiness(connection: {
    phone: string;
    kind: "ip" | "org";
    profile?: Partial<LegalEntityResponse>;
  }): Nothing;
  /** Approves, rejects, suspends or resumes a customer's business. */
  reviewBusiness(review: { phone: string } & BusinessReview): Nothing;
  /** A staff member's word on who acts for a business, proven by papers in place of a selfie. */
  decideBusinessIdentity(decision: { phone: string } & IdentityDecision): Nothing;
  /** What the state registers say of an INN from now on. */
  registerBusiness(entry: RegisteredBusiness): Nothing;
  /** Opens or closes the connection of businesses for everybody. */
  takeBusinesses(choice: { enabled: boolean }): Nothing;
};

export const businessCalls = (world: World): BusinessCalls => ({
  connectBusiness({ phone, kind, profile }) {
    const person = world.people.known(phone);
    person.business = connectedBusiness(kind, fullNameOf(person));
    Object.assign(person.business.profile ?? {}, profile);
    return {};
  },
  reviewBusiness({ phone, ...review }) {
    reviewBusiness(world, world.people.known(phone), review);
    return {};
  },
  decideBusinessIdentity({ phone, ...decision }) {
    decideIdentity(world, world.people.known(phone), decision);
    return {};
  },
  registerBusiness(entry) {
    world.businesses = [entry, ...world.businesses.filter(({ inn }) => inn !== entry.inn)];
    return {};
  },
  takeBusinesses({ enabled }) {
    world.takesBusinesses = enabled;
    return {};
  },
});
