import type { LegalEntityResponse } from "@quorvel/contract";
import { decideIdentity, type IdentityDecision } from "../business/identity";
import { type BusinessReview, reviewBusiness } from "../business/profile";
import { fullNameOf, type RegisteredBusiness } from "../business/registry";
import { connectedBusiness } from "../seed/businesses";
import type { World } from "../world";
import type { Nothing } from ".";

export type BusinessCalls = {
  /** Gives a customer a connected and approved business. `profile` sets its fields. */
  connectBusiness(connection: {
    phone: string;
    kind: "ip" | "org";
    profile?: Partial<LegalEntityResponse>;
  }): Nothing;
  /** Approves, rejects, suspends or resumes a customer's business. */
  reviewBusiness(review: { phone: string } & BusinessReview): Nothing;
  /** A staff member decides whether the documents prove the identity of a business's customer. */
  decideBusinessIdentity(decision: { phone: string } & IdentityDecision): Nothing;
  /** Changes what the state registers hold for an INN. */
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
