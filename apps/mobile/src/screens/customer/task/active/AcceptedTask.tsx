import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { useCategoryRequiresIp } from "#/api/categories";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { CancelReasonSheet } from "#/screens/shared/task/CancelReasonSheet";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { PriceOfferCard } from "#/screens/shared/task/PriceOfferCard";
import { ProposePriceCard } from "#/screens/shared/task/ProposePriceCard";
import { TaskSupportRow } from "#/screens/shared/task/TaskSupportButton";
import { Row, Rows } from "#/ui/kit/Row";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useCancelTask } from "../stage/useCancelTask";
import { AcceptedHead } from "./AcceptedHead";
import { CarrierMap } from "./CarrierMap";
import { CUSTOMER_CANCEL_REASONS, CUSTOMER_CANCEL_TEXTS } from "./cancelReasons";
import { IncidentBand } from "./IncidentBand";
import { PerformerBlock } from "./PerformerBlock";
import { PerformerMap } from "./PerformerMap";
import { useReplaceWithSearch } from "./useReplaceWithSearch";

type Props = {
  task: TaskCustomerView;
  onRequestPayment: (url: string, pricePerformerKop: number) => void;
};

export function AcceptedTask({ task, onRequestPayment }: Props) {
  const taskId = task.id;
  const navigation = useStack<CustomerStackParams>();
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  const { cancel, isPending: isCancelling } = useCancelTask(taskId);
  const replacement = useReplaceWithSearch(taskId);
  const [asksForReason, setAsksForReason] = useState(false);
  return (
    <>
      <ScreenChrome
        title={accepted.title}
        taskId={taskId}
        head={
          <>
            <AcceptedHead
              task={task}
              isTransport={isTransport}
              onCancel={() => void cancel()}
              cancelLoading={isCancelling}
            />
            <IncidentBand taskId={taskId} />
            {isTransport ? <CarrierMap task={task} /> : <PerformerMap task={task} />}
          </>
        }
        bar={
          <ChatButton
            taskId={taskId}
            label={accepted.chat_btn}
            variant="primary"
            onPress={() => navigation.navigate("ChatTask", { taskId })}
            testID="cust-accepted-chat"
          />
        }
      >
        <PriceOfferCard
          taskId={taskId}
          role="customer"
          customerPartyKind={task.customerPartyKind}
          currentPriceTotalKop={task.priceTotalKop}
          onRequestPayment={onRequestPayment}
          testID="cust-accepted-price-offer"
        />
        <PerformerBlock task={task} />
        <TaskSummaryBlock isFollowed task={task} />
        <ProposePriceCard
          taskId={taskId}
          role="customer"
          pricePerformerKop={task.pricePerformerKop}
          hourlyRateKop={task.hourlyRateKop ?? null}
          estimatedHours={task.estimatedHours}
          testID="cust-accepted-price-propose"
        />
        <Rows>
          <TaskSupportRow taskId={taskId} />
          <Row
            icon="refresh-cw"
            title={accepted.replace_btn}
            {...(task.customerReplacementsUsed > 0
              ? { hint: "Лимит смены исполнителя исчерпан (1 раз на задачу)." }
              : { loading: replacement.isPending, onPress: replacement.ask })}
            testID="cust-accepted-replace"
          />
          <Row
            icon="x"
            title={accepted.cancel_btn}
            loading={isCancelling}
            onPress={() => setAsksForReason(true)}
            testID="cust-accepted-cancel"
          />
        </Rows>
      </ScreenChrome>
      <CancelReasonSheet
        visible={asksForReason}
        onClose={() => setAsksForReason(false)}
        onConfirm={({ reasonCode, reason: comment }) =>
          void cancel({ reasonCode, comment }).finally(() => setAsksForReason(false))
        }
        submitting={isCancelling}
        reasons={CUSTOMER_CANCEL_REASONS}
        texts={CUSTOMER_CANCEL_TEXTS}
      />
    </>
  );
}
