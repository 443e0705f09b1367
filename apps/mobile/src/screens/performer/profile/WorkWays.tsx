import { usePerformerWorkMode } from "#/api/performer";
import { useServiceActs } from "#/api/serviceActs";
import { payout_requisites } from "#/i18n/ru/mode/performer/payout_requisites";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import { service_acts } from "#/i18n/ru/service_acts";
import { settlement_statements } from "#/i18n/ru/settlement_statements";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row, Rows } from "#/ui/kit/Row";
import { effectiveWorkMode, isOnNpd } from "../workMode";

/** Links to what the performer may work at, and to everything about their pay. */
export function WorkWays() {
  const { navigate } = useStack<PerformerStackParams>();
  const mode = effectiveWorkMode(usePerformerWorkMode().data);
  const acts = useServiceActs(undefined, 1, { role: "performer" }).data?.acts ?? [];
  return (
    <Rows>
      <Row
        icon="landmark"
        title={payout_requisites.entry_btn}
        onPress={() => navigate("PerformerPayoutRequisites")}
        testID="perf-profile-payout-requisites"
      />
      <Row
        icon="tag"
        title={texts.categories_btn}
        onPress={() => navigate("PerformerCategories")}
        testID="perf-profile-categories"
      />
      <Row
        icon="wallet"
        title={texts.wallet_btn}
        onPress={() => navigate("Tabs", { screen: "Wallet" })}
        testID="perf-profile-wallet"
      />
      {isOnNpd(mode) && (
        <Row
          icon="chart-column-increasing"
          title={texts.limits_btn}
          onPress={() => navigate("PerformerLimits")}
          testID="perf-profile-limits"
        />
      )}
      {acts.length > 0 && (
        <Row
          icon="file-text"
          title={service_acts.title}
          onPress={() => navigate("ServiceActs")}
          testID="perf-profile-service-acts"
        />
      )}
      <Row
        icon="clipboard-list"
        title={settlement_statements.title}
        onPress={() => navigate("PerformerSettlementStatements")}
        testID="perf-profile-settlements"
      />
    </Rows>
  );
}
