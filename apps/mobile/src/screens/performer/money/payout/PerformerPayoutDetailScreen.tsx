import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import { useNpdReceipt } from "../../../../api/npdReceipt";
import { usePayoutDetail, usePayoutStatus, usePayoutsActive } from "../../../../api/payouts";
import { formatPrice } from "../../../../i18n/money";
import { payout_detail as texts } from "../../../../i18n/ru/mode/performer/payout_detail";
import { wallet } from "../../../../i18n/ru/mode/performer/wallet";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useParams } from "../../../../navigation/useParams";
import { useStack } from "../../../../navigation/useStack";
import { Button } from "../../../../ui/kit/Button";
import { InnerScreen } from "../../../../ui/kit/InnerScreen";
import { Row, Rows } from "../../../../ui/kit/Row";
import { ScreenScroll } from "../../../../ui/kit/ScreenScroll";
import { StateHead } from "../../../../ui/kit/StateHead";
import { Loaded } from "../../../../ui/loaded/Loaded";
import { InlineNotice } from "../../../../ui/notices/InlineNotice";
import { StatusLink } from "../wallet/StatusLink";
import { Calculation } from "./Calculation";
import { HoldReason } from "./HoldReason";
import { NpdChekCard } from "./NpdChekCard";
import { PaidTask } from "./PaidTask";
import { deriveActiveModel } from "./payoutCard";
import {
  deriveDetailStatus,
  localizeFailureCode,
  renderDetailSubline,
  shouldShowFailure,
  statusLooks,
} from "./payoutDetail";
import { ReceiptConfirmation } from "./ReceiptConfirmation";
import { TaxReceipt } from "./TaxReceipt";

/** What became of the money for one task, and why it isn't there yet. */
export function PerformerPayoutDetailScreen() {
  const { payoutId } = useParams("PerformerPayoutDetail");
  return (
    <InnerScreen title={texts.title}>
      <Loaded query={usePayoutDetail(payoutId)} failedText={wallet.load_error}>
        {(detail) => <Payout detail={detail} />}
      </Loaded>
    </InnerScreen>
  );
}

function Payout({ detail }: { detail: PayoutDetailResponse }) {
  const { navigate } = useStack<PerformerStackParams>();
  const { payoutId, operationId, failureCode } = detail;
  const isOnNpd = detail.performerTaxKind === "npd";
  const receipt = useNpdReceipt(isOnNpd ? payoutId : undefined).data?.receipt;
  const awaitsSelf = receipt?.status === "awaiting_self";
  const own = deriveDetailStatus(detail);
  const isComing = own === "in_flight" || own === "held";
  // Only the list knows that somebody looks into it.
  const listed = usePayoutsActive().data?.items.find((item) => item.payoutId === payoutId);
  const isPaused = isComing && listed && deriveActiveModel(listed).status === "paused";
  const status = isPaused ? "paused" : own;

  const standing = usePayoutStatus().data;
  const isHindered =
    isComing && !isPaused && (standing?.tone === "warning" || standing?.tone === "danger");

  const askSupport = () =>
    navigate("SupportCreate", { relatedPayoutId: payoutId, contextLabelKey: "context_payout" });
  // This money doesn't come by itself any more.
  const needsSupport = status === "failed" || status === "cancelled";
  return (
    <ScreenScroll
      head={<Head detail={detail} status={status} />}
      bar={
        needsSupport ? (
          <Button
            label={texts.support_btn}
            onPress={askSupport}
            testID="perf-payout-detail-support"
          />
        ) : (
          awaitsSelf && <ReceiptConfirmation payoutId={payoutId} />
        )
      }
    >
      {status === "held" && <HoldReason category={detail.holdCategory} />}
      {isHindered && (
        <StatusLink status={standing} onPress={() => navigate("PerformerPayoutStatus")} />
      )}
      {shouldShowFailure(failureCode, status) && (
        <InlineNotice
          tone={status === "paused" ? "warning" : "error"}
          title={localizeFailureCode(failureCode)}
        />
      )}
      {/* What has to stand in a receipt that the performer writes comes first. */}
      {awaitsSelf && <NpdChekCard receipt={receipt} />}
      <PaidTask detail={detail} />
      <Calculation detail={detail} />
      {/* A receipt that the performer has to write doesn't come by itself. */}
      {isOnNpd && !awaitsSelf && <TaxReceipt detail={detail} isPaid={status === "paid"} />}
      {receipt && !awaitsSelf && <NpdChekCard receipt={receipt} />}
      <Rows>
        {operationId && (
          <Row
            icon="info"
            title={texts.operation_id_label}
            value={operationId}
            isSelectable
            testID="perf-payout-detail-opid"
          />
        )}
        {!needsSupport && (
          <Row
            icon="life-buoy"
            title={texts.support_btn}
            onPress={askSupport}
            testID="perf-payout-detail-support"
          />
        )}
      </Rows>
    </ScreenScroll>
  );
}

type HeadProps = { detail: PayoutDetailResponse; status: ReturnType<typeof deriveDetailStatus> };

function Head({ detail, status }: HeadProps) {
  const subline = renderDetailSubline(detail, status);
  // "Выплачено 5 мар." has the state's word in it already.
  const words =
    status === "paid" ? { title: subline } : { title: wallet.status[status], body: subline };
  return (
    <StateHead
      {...statusLooks[status]}
      {...words}
      figure={formatPrice(detail.amountKop)}
      figureLabel={wallet.card_net_label}
    />
  );
}
