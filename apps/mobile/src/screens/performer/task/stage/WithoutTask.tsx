import { OfflineStatusBanner } from "../../../../offline/OfflineStatusBanner";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { Chrome } from "../../cards/Chrome";
import { LostTask } from "./LostTask";
import type { usePerformerTask } from "./usePerformerTask";

type Props = Pick<ReturnType<typeof usePerformerTask>, "taskId" | "query"> & {
  title: string;
  onBack?: () => void;
};

/** A screen whose task is still on its way, out of reach, or no longer the performer's. */
export const WithoutTask = ({ taskId, query, title, onBack }: Props) => (
  <Chrome title={title} onBack={onBack} pinned={<OfflineStatusBanner taskId={taskId} />}>
    {query.isPending ? (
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
