import { useNavigation } from "@react-navigation/native";
import { useTaskAsPerformer } from "../../../api/tasks";
import { in_progress } from "../../../i18n/ru/mode/performer/in_progress";
import { useParams } from "../../../navigation/useParams";
import { OfflineStatusBanner } from "../../../offline/OfflineStatusBanner";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { TaskIncidentCard } from "../../shared/task/TaskIncidentCard";
import { useTaskLive } from "../../shared/task/useTaskLive";
import { Chrome } from "../cards/Chrome";
import { PerformerTaskSummary } from "../cards/PerformerTaskSummary";

/** The task and its route, until the stages of a performer's work have screens of their own. */
export function TransportScreen() {
  const navigation = useNavigation();
  const { taskId } = useParams("PerformerInProgress");
  useTaskLive(taskId);
  const detail = useTaskAsPerformer(taskId).data;
  return (
    <Chrome
      title={in_progress.title}
      onBack={navigation.goBack}
      pinned={<OfflineStatusBanner taskId={taskId} />}
    >
      {detail?.role === "performer-accepted" ? (
        <>
          <TaskIncidentCard taskId={taskId} />
          <PerformerTaskSummary task={detail.task} routeArriveEnabled />
        </>
      ) : (
        <LoadingIndicator />
      )}
    </Chrome>
  );
}
