import { OfflineStatusBanner } from "../../../../offline/OfflineStatusBanner";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { Chrome } from "../../cards/Chrome";
import { LostTask } from "./LostTask";
import type { usePerformerTask } from "./usePerformerTask";

type Props = Pick<ReturnType<typeof usePerformerTask>, "taskId" | "query"> & {
  title: string;
  onBack?: () => void;
};

/**
 * A screen whose task is still on its way, out of reach, or no longer the performer's. Right after
 * the acceptance the task is held as strangers see it, until it comes as its performer sees it.
 */
export const WithoutTask = ({ taskId, query, title, onBack }: Props) => (
  <Chrome title={title} onBack={onBack} pinned={<OfflineStatusBanner taskId={taskId} />}>
    {query.isPending || (query.isFetching && !query.isError) ? (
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
