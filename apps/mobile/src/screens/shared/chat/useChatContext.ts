import { useTask, useTaskAsPerformer } from "#/api/tasks";
import { formatNameWithInitial } from "#/i18n/personName";
import { useCurrentMode } from "#/session/session";

/** The chat's task, as far as the user's side of it may see. */
function useChatTask(taskId: string) {
  const isPerformer = useCurrentMode() === "performer";
  const ordered = useTask(isPerformer ? undefined : taskId).data?.task;
  const taken = useTaskAsPerformer(isPerformer ? taskId : undefined).data;
  const accepted = taken?.role === "performer-accepted" ? taken.task : undefined;
  return {
    category: (isPerformer ? taken?.task : ordered)?.category ?? "",
    title: (isPerformer ? accepted : ordered)?.title ?? null,
    person: (isPerformer ? accepted?.customer : ordered?.performer) ?? null,
  };
}

/** Whom the user talks to, and about what. */
export function useChatContext(taskId: string) {
  const { person, title: taskTitle } = useChatTask(taskId);
  return {
    person: person && {
      name: formatNameWithInitial(person.firstName, person.lastNameInitial),
      avatarUrl: person.avatarUrl,
    },
    taskTitle,
  };
}

const photosOfRepair = 15;
const photosOtherwise = 5;

/** Only told; the server counts by itself. */
export const useChatPhotosLimit = (taskId: string): number =>
  useChatTask(taskId).category.startsWith("REPAIR") ? photosOfRepair : photosOtherwise;
