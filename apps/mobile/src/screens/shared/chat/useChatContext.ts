import { useTask, useTaskAsPerformer } from "../../../api/tasks";
import { useCurrentMode } from "../../../session/session";

const photosOfRepair = 15;
const photosOtherwise = 5;

type Person = { firstName: string; lastNameInitial: string; avatarUrl: string | null };

/** Whom the user talks to, and about what. */
export function useChatContext(taskId: string) {
  const isPerformer = useCurrentMode() === "performer";
  const ordered = useTask(isPerformer ? undefined : taskId).data?.task;
  const taken = useTaskAsPerformer(isPerformer ? taskId : undefined).data;
  const accepted = taken?.role === "performer-accepted" ? taken.task : undefined;

  const person: Person | null = (isPerformer ? accepted?.customer : ordered?.performer) ?? null;
  const category = (isPerformer ? taken?.task : ordered)?.category ?? "";
  return {
    person: person && {
      name: `${person.firstName} ${person.lastNameInitial}`.trim(),
      avatarUrl: person.avatarUrl,
    },
    taskTitle: (isPerformer ? accepted : ordered)?.title ?? null,
    /** Only told; the server counts by itself. */
    photosLimit: category.startsWith("REPAIR") ? photosOfRepair : photosOtherwise,
  };
}
