import { decideIdentity } from "../business/identity";
import { reviewBusiness } from "../business/profile";
import { reviewAdmission } from "../carriers/admission";
import { reviewIdentity } from "../identity/identity";
import type { Person } from "../people/person";
import { setAccess } from "../people/proAccess";
import type { World } from "../world";

/** Long enough to see the screen that waits for the review. */
const REVIEW_MS = 20_000;

type Waiting = { what: object; approve: () => void };

function waitingOf(world: World, person: Person): Waiting[] {
  const { identity, business, carrier, access } = person;
  const waiting: Waiting[] = [];
  const wait = (isPending: boolean, what: object | null | undefined, approve: () => void) => {
    if (isPending && what) waiting.push({ what, approve });
  };
  const { verification } = identity;
  wait(verification?.status === "pending", verification, () =>
    reviewIdentity(world, person, { status: "approved" }),
  );
  const profile = business.profile?.business;
  wait(profile?.status === "pending", profile, () =>
    reviewBusiness(world, person, { status: "approved" }),
  );
  wait(business.identity?.status === "pending", business.identity, () =>
    decideIdentity(world, person, { approved: true }),
  );
  for (const subcategoryId of ["CARGO_GAZELLE", "CARGO_KMU", "CARGO_TRUCK"] as const) {
    const application = carrier.applications[subcategoryId];
    wait(application?.status === "pending", application, () =>
      reviewAdmission(world, person, { subcategoryId, approved: true }),
    );
  }
  for (const row of access) {
    wait(row.phase === "declared" && row.revokedAt === null, row, () => {
      setAccess(person, row.subcategoryId, { phase: "trial" });
    });
  }
  return waiting;
}

/** Plays reviewers who approve everything that has waited for `REVIEW_MS`. */
export class Reviewers {
  private since = new WeakMap<object, number>();

  work(world: World) {
    for (const person of world.people.all()) {
      for (const { what, approve } of waitingOf(world, person)) {
        const since = this.since.get(what) ?? Date.now();
        this.since.set(what, since);
        if (Date.now() - since > REVIEW_MS) approve();
      }
    }
  }
}
