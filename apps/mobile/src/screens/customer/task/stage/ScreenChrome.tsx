import type { ReactNode } from "react";
import { useTask } from "#/api/tasks";
import { customer } from "#/i18n/ru/mode/customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import type { Reading } from "#/ui/loaded/reading";
import { TaskLoadingOrOffline } from "./TaskLoadingOrOffline";

type Props = {
  title: string;
  taskId: string;
  /** Stays above what scrolls. */
  pinned?: ReactNode;
  /** The state of the task, from one side of the screen to the other. */
  head?: ReactNode;
  /** The main buttons. They stay below what scrolls. */
  bar?: ReactNode;
  /** The task's query, while there is no task to show. */
  missing?: Reading;
  children?: ReactNode;
};

/** The frame of the screens that follow a task. Back leads to the list of tasks. */
export function ScreenChrome({ title, taskId, pinned, head, bar, missing, children }: Props) {
  const navigation = useStack<CustomerStackParams>();
  const task = useTask(taskId);
  return (
    <InnerScreen title={title} backLabel={customer.to_tasks} onBack={() => navigation.popToTop()}>
      <OfflineStatusBanner taskId={taskId} />
      {!missing && <NotRefreshed query={task} isOfflineTold />}
      {missing ? (
        <>
          {pinned}
          <TaskLoadingOrOffline query={missing} />
        </>
      ) : (
        <ScreenScroll bar={bar} head={head} pinned={pinned}>
          {children}
        </ScreenScroll>
      )}
    </InnerScreen>
  );
}
