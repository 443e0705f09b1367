import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import { status } from "#/i18n/ru/mode/customer/status";
import { task_route } from "#/i18n/ru/task_route";
import { formatScheduledHuman, parseScheduledAtUtc } from "#/i18n/schedule";
import { Button } from "#/ui/kit/Button";
import { StateHead } from "#/ui/kit/StateHead";
import { useNow } from "#/ui/useNow";
import { askToCancel } from "../stage/askToCancel";
import { earliestDeparture, minutesLate } from "./arrival";

type Props = {
  task: TaskCustomerView;
  isTransport: boolean;
  onCancel: () => void;
  cancelLoading: boolean;
};

/** When the performer comes. If they are late, the customer can cancel free of charge. */
export function AcceptedHead({ task, isTransport, onCancel, cancelLoading }: Props) {
  const now = useNow(30_000);
  const minutes = minutesLate(task, now);
  if (minutes === null) {
    const start = parseScheduledAtUtc(task.scheduledDate, task.scheduledTime);
    const found = now < earliestDeparture(task) ? accepted.title : status.accepted;
    return (
      <StateHead
        tone="moving"
        icon="user"
        title={isTransport ? task_route.transport_accepted : found}
        body={formatScheduledHuman(start)}
      />
    );
  }
  return <LateBanner minutes={minutes} onCancel={onCancel} cancelLoading={cancelLoading} />;
}

type LateProps = Pick<Props, "onCancel" | "cancelLoading"> & { minutes: number };

function LateBanner({ minutes, onCancel, cancelLoading }: LateProps) {
  return (
    <StateHead
      tone="stop"
      icon="clock"
      title={accepted.late_banner_title}
      body={fill(accepted.late_banner_body, { minutes })}
    >
      <Button
        label={accepted.late_banner_cancel_btn}
        variant="ghost"
        loading={cancelLoading}
        onPress={() => askToCancel(accepted.late_banner_cancel_confirm_body, onCancel)}
        testID="cust-accepted-late-cancel"
      />
    </StateHead>
  );
}
