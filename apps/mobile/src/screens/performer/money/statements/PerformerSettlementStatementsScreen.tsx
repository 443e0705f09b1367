import type { SettlementStatement } from "@quorvel/contract/settlement-statements";
import { usePerformerIpState } from "#/api/performer";
import { useRequestSettlementStatement, useSettlementStatements } from "#/api/statements";
import { serverNow } from "#/base/serverClock";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { periodTitle } from "#/i18n/period";
import { common } from "#/i18n/ru/common";
import { settlement_statements as texts } from "#/i18n/ru/settlement_statements";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { Loaded } from "#/ui/loaded/Loaded";
import { NoticeState } from "#/ui/notices/NoticeState";
import { previousMonth } from "./month";
import { StatementCard } from "./StatementCard";

/** What the marketplace took and paid out, month by month. */
export function PerformerSettlementStatementsScreen() {
  return (
    <InnerScreen title={texts.title} backTestID="settlements-back">
      <Loaded
        query={useSettlementStatements()}
        failedText={common.network_error}
        retryTestID="settlements-retry"
      >
        {({ items }) => <Statements items={items} />}
      </Loaded>
    </InnerScreen>
  );
}

function Statements({ items }: { items: SettlementStatement[] }) {
  const taxKind = usePerformerIpState().data?.taxKind;
  const last = periodTitle(previousMonth(serverNow()));
  const isLastMissing = items.every((statement) => periodTitle(statement) !== last);
  return (
    <ScreenScroll bar={isLastMissing && <LastMonthButton />}>
      <Text variant="label" color="textSecondary">
        {texts.subtitle}
      </Text>
      {items.length === 0 && (
        <NoticeState icon="scroll-text" title={texts.empty_title} body={texts.empty} />
      )}
      {items.map((statement) => (
        <StatementCard key={statement.id} statement={statement} />
      ))}
      <Text variant="label" color="textSecondary">
        {taxKind === "npd" ? texts.npd_note : texts.ip_note}
      </Text>
    </ScreenScroll>
  );
}

function LastMonthButton() {
  const { mutate: request, isPending } = useRequestSettlementStatement();
  const last = previousMonth(serverNow());
  const { periodYear: year, periodMonth: month } = last;
  const tell = (failure: unknown) => AppDialog.alert(texts.title, apiErrorMessage(failure));
  return (
    <Button
      label={`${texts.request_btn} ${periodTitle(last).toLowerCase()}`}
      variant="secondary"
      loading={isPending}
      onPress={() => request({ year, month }, { onError: tell })}
      testID="settlements-request-prev"
    />
  );
}
