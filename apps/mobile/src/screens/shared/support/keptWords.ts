import { randomUuid } from "#/platform/system/uuid";
import { createTaskDraftStore } from "../task/taskDrafts";

type Words = {
  text: string;
  /**
   * The last try and its idempotency key. After a lost answer the same content is sent under the
   * same key, so it arrives only once.
   */
  tried?: { content: string; idempotencyKey: string };
};

const useWords = createTaskDraftStore<Words>("support-draft");

const change = (place: string, fields: Partial<Words>): void => {
  const { getDraft, setDraft } = useWords.getState();
  setDraft(place, { text: "", ...getDraft(place), ...fields });
};

/**
 * The text that the user writes to support, kept until it has arrived, even if the application
 * ends. `place` is the id of a ticket, or `placeOfNew` for a new one.
 */
export function useKeptWords(place: string) {
  const text = useWords(({ getDraft }) => getDraft(place)?.text ?? "");
  return {
    text,
    setText: (typed: string) => change(place, { text: typed }),

    /** The idempotency key for this body: the same for every try, and a new one after a change. */
    keyOf(body: object): string {
      const content = JSON.stringify(body);
      const { tried } = useWords.getState().getDraft(place) ?? {};
      if (tried?.content === content) return tried.idempotencyKey;
      const idempotencyKey = randomUuid();
      change(place, { tried: { content, idempotencyKey } });
      return idempotencyKey;
    },

    /** Removes the sent text from the field, and keeps what was typed after it. */
    arrived(sent: string): void {
      const { getDraft, clearDraft } = useWords.getState();
      const typed = getDraft(place)?.text ?? "";
      const rest = typed.startsWith(sent) ? typed.slice(sent.length).trimStart() : typed;
      clearDraft(place);
      if (rest) change(place, { text: rest });
    },
  };
}

/** Moves an unsent text to another ticket, after what is typed there already. */
export function moveWords(from: string, to: string): void {
  const { getDraft, clearDraft } = useWords.getState();
  const texts = [getDraft(to)?.text, getDraft(from)?.text.trim()].filter(Boolean);
  clearDraft(from);
  if (texts.length > 0) change(to, { text: texts.join("\n") });
}
