import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { useWaybillPreview } from "#/api/waybill";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { task_route } from "#/i18n/ru/task_route";
import { useWaybillViewer } from "#/screens/shared/documents/useWaybillViewer";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { InfoBanner } from "#/ui/notices/InfoBanner";

type Props = {
  taskId: string;
  vehicle: CargoVehicleChoice | undefined;
  /** The waybill can be viewed only after a vehicle is chosen. */
  needsVehicle: boolean;
};

/**
 * What a carrier agrees to by taking the task, with a look at the waybill. Give it a key that
 * changes with the vehicle: an answer for another one then opens nothing.
 */
export function WaybillTerms({ taskId, vehicle, needsVehicle }: Props) {
  const preview = useWaybillPreview(taskId);
  const viewer = useWaybillViewer();
  const fail = (error: unknown) => AppDialog.alert(task_route.waybill, apiErrorMessage(error));
  const open = () => {
    if (preview.isPending) return;
    // `mutate` doesn't call these two once the component is gone.
    preview.mutate(vehicle, {
      onSuccess: (document) => {
        try {
          viewer.open(document);
        } catch (error) {
          fail(error);
        }
      },
      onError: fail,
    });
  };
  return (
    <InfoBanner
      text={task_route.waybill_sign_performer}
      {...(!(needsVehicle && !vehicle) && {
        linkLabel: preview.isPending ? task_route.waybill_loading : task_route.waybill_view,
        onLinkPress: open,
      })}
      testID="perf-task-detail-waybill-sign"
    />
  );
}
