import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Chrome } from "../../cards/Chrome";
import { useIsGivingUp } from "../active/GiveUp";
import { LostTask } from "./LostTask";
import type { usePerformerTask } from "./usePerformerTask";

type Props = Pick<ReturnType<typeof usePerformerTask>, "taskId" | "query"> & {
  title: string;
  onBack?: () => void;
};

/**
 * A screen whose task is still on its way, out of reach, or no longer the performer's. Right after
 * the acceptance the cache still holds the preview, until the performer's own view is read.
 */
export function WithoutTask({ taskId, query, title, onBack }: Props) {
  const isLeaving = useIsGivingUp(taskId);
  const isComing = query.isPending || (query.isFetching && !query.isError);
  return (
    <Chrome title={title} onBack={onBack} pinned={<OfflineStatusBanner taskId={taskId} />}>
      {isComing || isLeaving ? (
        <LoadingIndicator />
      ) : (
        <LostTask
          error={query.error}
          onRetry={() => void query.refetch()}
          isRetrying={query.isFetching}
        />
      )}
    </Chrome>
  );
}
