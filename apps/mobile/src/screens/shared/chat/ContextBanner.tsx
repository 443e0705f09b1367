import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Text } from "#/ui/kit/Text";
import { PersonBanner } from "../task/PersonBanner";
import type { useChatContext } from "./useChatContext";

type Props = Pick<ReturnType<typeof useChatContext>, "person" | "taskTitle"> & { taskId: string };

export function ContextBanner({ person, taskTitle, taskId }: Props) {
  const { navigate } = useStack<WorkingParams>();
  if (!person && taskTitle === null) return null;
  return (
    <PersonBanner
      name={person?.name ?? ""}
      avatarUrl={person?.avatarUrl ?? null}
      onPress={person ? () => navigate("CounterpartyProfile", { taskId }) : undefined}
      testID="chat-context-banner-open"
    >
      {taskTitle !== null && (
        <Text variant="label" color="textSecondary" numberOfLines={1}>
          {taskTitle}
        </Text>
      )}
    </PersonBanner>
  );
}
