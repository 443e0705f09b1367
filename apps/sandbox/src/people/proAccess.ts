/*
 * Keeps a performer's access to the subcategories that demand experience, as rows in
 * person.access. A declaration starts a row in the phase "declared", and well-rated trial tasks
 * raise a row from "trial" to "full". Both changes go through setAccess, which puts a new row in
 * place of the old one instead of editing it. requireAccess reads the outcome and throws for a
 * performer who may not take the task.
 */
import { randomUUID } from "node:crypto";
import type {
  ActiveSubcategory,
  PerformerSubcategoryAccessListResponse,
  PerformerSubcategoryAccessRequest,
  PerformerSubcategoryAccessRow,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import type { Task } from "../tasks/task";
import { requireIdentity } from "../taxes/status";
import type { World } from "../world";
import { now, type Person } from "./person";

const TRIALS = 2;
const GOOD_RATING = 4;

/** Cargo needs an admitted vehicle instead of experience. */
const needsExperience = ({ parentCode, requiresProVerification }: ActiveSubcategory) =>
  requiresProVerification && parentCode !== "CARGO";

const subcategoriesOf = ({ categories }: World) => categories.flatMap(({ children }) => children);

export function accessList(
  world: World,
  { access }: Person,
): PerformerSubcategoryAccessListResponse {
  return {
    items: access.flatMap((row) => {
      // A row stores just the subcategory's code, so the title and flags come from the current
      // categories. A row whose code isn't among them is left out of the list, but stays on the
      // person.
      const known = subcategoriesOf(world).find(({ code }) => code === row.subcategoryId);
      if (!known) return [];
      const { code, name: titleRu, parentCode, requiresProVerification } = known;
      const subcategory = { code, titleRu, parentCode, requiresProVerification, isActive: true };
      return { access: row, subcategory };
    }),
  };
}

/** Changes or adds the person's access to a subcategory. */
export function setAccess(
  person: Person,
  subcategoryId: string,
  fields: Partial<PerformerSubcategoryAccessRow>,
): PerformerSubcategoryAccessRow {
  const before = person.access.find((row) => row.subcategoryId === subcategoryId);
  // The order of the spreads matters: defaults, then the stored row, then the changes. An existing
  // row thus keeps its id and any field that isn't passed, while subcategoryId and updatedAt come
  // last so that fields can't override them.
  const row: PerformerSubcategoryAccessRow = {
    id: randomUUID(),
    phase: "declared",
    trialsPassed: 0,
    grantedAt: now(),
    revokedAt: null,
    declarationForm: null,
    ...before,
    ...fields,
    subcategoryId,
    updatedAt: now(),
  };
  // The old row is dropped by identity, and the new one goes to the front. Without an old row,
  // before is undefined and the filter removes nothing.
  person.access = [row, ...person.access.filter((each) => each !== before)];
  return row;
}

export function declareExperience(
  world: World,
  person: Person,
  { subcategoryId, form }: PerformerSubcategoryAccessRequest,
): PerformerSubcategoryAccessRow {
  requireIdentity(person);
  const subcategory = subcategoriesOf(world).find(({ code }) => code === subcategoryId);
  if (!subcategory || !needsExperience(subcategory)) {
    throw new Refusal(422, "SUBCATEGORY_UNKNOWN", "Для этой категории допуск не нужен");
  }
  const before = person.access.find((row) => row.subcategoryId === subcategoryId);
  // Only a revoked row may be declared again. It keeps its id, but the values below restart its
  // phase, trials and dates.
  if (before && before.revokedAt === null) {
    throw new Refusal(409, "ACCESS_ALREADY_REQUESTED", "Заявка уже подана");
  }
  const declarationForm = form ?? null;
  const anew = { phase: "declared", trialsPassed: 0, revokedAt: null, grantedAt: now() } as const;
  return setAccess(person, subcategoryId, { ...anew, declarationForm });
}

/** Refuses a performer whose experience for the task's subcategory hasn't been reviewed. */
export function requireAccess(world: World, { record }: Task, { access }: Person) {
  const subcategory = subcategoriesOf(world).find(({ code }) => code === record.subcategoryId);
  if (!subcategory || !needsExperience(subcategory)) return;
  const row = access.find(({ subcategoryId }) => subcategoryId === subcategory.code);
  if (row && row.revokedAt === null && row.phase !== "declared") return;
  throw new Refusal(403, "PRO_ACCESS_REQUIRED", "Для этой задачи нужен PRO-допуск");
}

/** Counts a well-rated task of a performer on trial. After two, the access is full. */
export function countTrial({ record, performer }: Task) {
  const { subcategoryId, review } = record;
  const row = performer?.access.find((each) => each.subcategoryId === subcategoryId);
  // A task without a review counts as rated 0, so it never passes.
  if (!performer || row?.phase !== "trial" || (review?.rating ?? 0) < GOOD_RATING) return;
  const trialsPassed = row.trialsPassed + 1;
  // With one trial passed, the next good task makes 2 and gives "full"; with none, it makes 1 and
  // the phase stays "trial". Nothing records which task was counted, so a second call for the same
  // task would count it twice.
  const phase = trialsPassed >= TRIALS ? "full" : "trial";
  setAccess(performer, row.subcategoryId, { trialsPassed, phase });
}
