import { useTask, useTaskAsPerformer } from "#/api/tasks";
import { formatNameWithInitial } from "#/i18n/personName";
import { useCurrentMode } from "#/session/session";

/** What the user's side may see of the chat's task. */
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

/** The other party, and the title of the task. */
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

/** For the hint alone: the server enforces the limit. */
export const useChatPhotosLimit = (taskId: string): number =>
  useChatTask(taskId).category.startsWith("REPAIR") ? photosOfRepair : photosOtherwise;
