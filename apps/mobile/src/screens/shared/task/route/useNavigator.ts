import type { RoutePointView } from "@quorvel/contract/route";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { locationPermission } from "#/platform/location/locationPermission";
import { openInOtherApp } from "#/platform/system/openLink";
import { useOutbox } from "#/session/outbox";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";
import { getDevicePosition } from "#/ui/geo/devicePosition";
import { buildYandexNavigatorRouteUrl, orderCargoNavigatorPoints } from "./navigatorRoute";
import { reachedStops } from "./nextStop";

const rationale = {
  title: task_route.navigator_permission_title,
  message: task_route.navigator_permission_message,
  accept: common.ok,
  decline: common.cancel,
};

/** Hands the points that are still to be reached to the navigator application. */
export function useNavigator(taskId: string, points: readonly RoutePointView[]) {
  const { busy, run } = useOneRun();
  const open = () => {
    // An arrival that still waits in the outbox counts, too.
    const reached = reachedStops(points, useOutbox.getState().items, taskId);
    run(() => openNavigator(points.filter(({ seq }) => !reached.includes(seq))));
  };
  return { busy, open };
}

async function openNavigator(points: readonly RoutePointView[]): Promise<void> {
  if (!(await locationPermission.requestForMap(rationale))) {
    return AppDialog.alert(rationale.title, task_route.navigator_permission_denied);
  }
  const position = await getDevicePosition({ fresh: true }).catch(() => null);
  if (!position) {
    return AppDialog.alert(task_route.navigator_error_title, task_route.navigator_location_error);
  }
  const stops = orderCargoNavigatorPoints(points, position);
  const link = buildYandexNavigatorRouteUrl(position, stops);
  if (!link) return AppDialog.alert(task_route.title, task_route.navigator_no_stops);
  await openInOtherApp(link).catch(() =>
    AppDialog.alert(task_route.navigator_error_title, task_route.navigator_error_body),
  );
}
