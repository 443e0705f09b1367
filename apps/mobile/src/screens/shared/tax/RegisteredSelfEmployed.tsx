import { useLknpdBindingStatus } from "#/api/taxCabinet";
import { lknpd_bind } from "#/i18n/ru/mode/performer/lknpd_bind";
import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import { formatLocalDate } from "#/i18n/schedule";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { StateMark } from "#/ui/kit/StateMark";
import { Text } from "#/ui/kit/Text";
import { useFreshRecord } from "../profile/useFreshRecord";
import { openMoyNalog } from "./outsideApps";
import { PayoutBankButton, useLacksPayoutBank } from "./PayoutBankButton";
import { TaxPage } from "./TaxPage";

type Props = { checkedAt: string | null; onBack?: () => void };

/** The tax status is confirmed. Leads on to payouts and receipts. */
export function RegisteredSelfEmployed({ checkedAt, onBack }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  // The marketplace checks the status from time to time, and sends no news of a lost one.
  useFreshRecord();
  const lacksBank = useLacksPayoutBank();
  const isBound = useLknpdBindingStatus().data?.bound ?? false;
  return (
    <TaxPage title={texts.status_title} onBack={onBack}>
      <ScreenScroll
        head={
          <StateHead
            tone="done"
            icon="check-circle"
            title={texts.already_registered_title}
            body={
              checkedAt
                ? `${texts.last_check_label} ${formatLocalDate(new Date(checkedAt))}`
                : undefined
            }
          />
        }
        bar={<PayoutBankButton testID="perf-self-employed-go-payout" />}
      >
        {lacksBank && <Text>{texts.already_registered_body}</Text>}
        <Rows>
          <Row
            icon="receipt-text"
            title={texts.bind_lknpd}
            hint={isBound ? lknpd_bind.bound_title : undefined}
            mark={isBound && <StateMark state="done" />}
            onPress={() => navigate("PerformerLknpdBind")}
            testID="perf-self-employed-bind-lknpd"
          />
          <Row
            icon="landmark"
            title={texts.open_moy_nalog}
            onPress={() => void openMoyNalog()}
            testID="perf-self-employed-open-moy-nalog"
          />
        </Rows>
      </ScreenScroll>
    </TaxPage>
  );
}
