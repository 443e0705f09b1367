import type { CargoFactView } from "@quorvel/contract/cargo";
import { discardProofPhotos } from "../../photos/proofPhoto";
import { createTaskDraftStore } from "../taskDrafts";
import { emptyDraft, type FactDraft } from "./factDraft";

type Form = {
  draft: FactDraft;
  isOpen: boolean;
  showsRemarks: boolean;
  /** The addresses of the photos' copies on this device. */
  photos: readonly string[];
};

const CLOSED: Form = { draft: emptyDraft, isOpen: false, showsRemarks: false, photos: [] };

type Kept = { facts: Readonly<Record<string, Form>> };

const useKept = createTaskDraftStore<Kept>("perf-cargo-draft");

const photosOf = (drafts: Record<string, Kept>): string[] =>
  Object.values(drafts).flatMap(({ facts }) =>
    Object.values(facts).flatMap(({ photos }) => photos),
  );

// When no form holds a photo any more, its copy is deleted, unless the outbox still has to send it.
useKept.subscribe(({ drafts }, before) => {
  const held = new Set(photosOf(drafts));
  discardProofPhotos(photosOf(before.drafts).filter((uri) => !held.has(uri)));
});

export const dropOldFacts = (isNeeded: (taskId: string) => boolean): void =>
  useKept.getState().purgeOthers(isNeeded);

export type Handover = { taskId: string; seq: number; kind: CargoFactView["kind"] };

/**
 * The form of one handover. It outlives its screen: a performer who has no position inside a
 * warehouse can go back, drive out and save it there.
 */
export function useFactKeeping({ taskId, seq, kind }: Handover) {
  const name = `${seq}:${kind}`;
  const form = useKept(({ drafts }) => drafts[taskId]?.facts[name]) ?? CLOSED;
  const change = (next: (form: Form) => Partial<Form>) => {
    const { drafts, setDraft } = useKept.getState();
    const facts = drafts[taskId]?.facts ?? {};
    const held = facts[name] ?? CLOSED;
    setDraft(taskId, { facts: { ...facts, [name]: { ...held, ...next(held) } } });
  };
  return { form, change, empty: () => change(() => CLOSED) };
}
