import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import type { NpdReceiptView } from "@quorvel/contract/receipts";
import { usePayoutStatus } from "#/api/payouts";
import { formatPrice } from "#/i18n/money";
import { payout_detail as texts } from "#/i18n/ru/mode/performer/payout_detail";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import type { PerformerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Loaded } from "#/ui/loaded/Loaded";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { StatusLink } from "../wallet/StatusLink";
import { Calculation } from "./Calculation";
import { HoldReason } from "./HoldReason";
import { NpdChekCard } from "./NpdChekCard";
import { PaidTask } from "./PaidTask";
import {
  type DetailStatus,
  localizeFailureCode,
  renderDetailSubline,
  shouldShowFailure,
  statusLooks,
} from "./payoutDetail";
import { ReceiptConfirmation } from "./ReceiptConfirmation";
import { TaxReceipt } from "./TaxReceipt";
import { usePayout } from "./usePayout";

/** What became of the money for one task, and why it isn't there yet. */
export function PerformerPayoutDetailScreen() {
  const { payoutId } = useParams("PerformerPayoutDetail");
  const { query, status, receipt } = usePayout(payoutId);
  return (
    <InnerScreen title={texts.title}>
      <Loaded query={query} failedText={wallet.load_error}>
        {(detail) => status && <Payout detail={detail} status={status} receipt={receipt} />}
      </Loaded>
    </InnerScreen>
  );
}

type HeadProps = { detail: PayoutDetailResponse; status: DetailStatus };
type Props = HeadProps & { receipt: NpdReceiptView | null | undefined };

function Payout({ detail, status, receipt }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  const { payoutId, operationId, failureCode } = detail;
  const isOnNpd = detail.performerTaxKind === "npd";
  const awaitsSelf = receipt?.status === "awaiting_self";

  const standing = usePayoutStatus().data;
  const isHindered =
    (status === "in_flight" || status === "held") &&
    (standing?.tone === "warning" || standing?.tone === "danger");

  const askSupport = () =>
    navigate("SupportCreate", { relatedPayoutId: payoutId, contextLabelKey: "context_payout" });
  // A failed or cancelled payout doesn't go on by itself.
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
      {/* The performer copies these facts into the receipt, so they come first. */}
      {awaitsSelf && <NpdChekCard receipt={receipt} />}
      <PaidTask detail={detail} />
      <Calculation detail={detail} />
      {isOnNpd && (
        <TaxReceipt detail={detail} isPaid={status === "paid"} hasReceipt={Boolean(receipt)} />
      )}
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

function Head({ detail, status }: HeadProps) {
  const subline = renderDetailSubline(detail, status);
  // "Выплачено 5 мар." already names the state.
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
