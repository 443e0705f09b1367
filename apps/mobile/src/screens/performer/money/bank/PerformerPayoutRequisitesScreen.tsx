import type { SbpBanksResponse } from "@quorvel/contract/sbp-banks";
import { ScrollView, View } from "react-native";
import { useSbpBanks } from "#/api/sbpBanks";
import { ApiError } from "#/base/errors";
import { payout_requisites as texts } from "#/i18n/ru/mode/performer/payout_requisites";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { NoticeState } from "#/ui/notices/NoticeState";

/** The bank that payouts go to. */
export const PerformerPayoutRequisitesScreen = () => (
  <InnerScreen title={texts.title} backTestID="perf-payout-requisites-back">
    <Requisites />
  </InnerScreen>
);

const isContourUnavailable = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 503 && error.code === "SBP_BANKS_UNAVAILABLE";

function Requisites() {
  const query = useSbpBanks();
  const { error, isFetching, refetch } = query;
  const directory = heldData(query);
  if (isContourUnavailable(error) || directory?.banks.length === 0) {
    return (
      <ScrollView>
        <NoticeState icon="clock" title={texts.unavailable_title} body={texts.unavailable_body} />
      </ScrollView>
    );
  }
  if (directory) {
    return (
      <>
        <NotRefreshed query={query} />
        <ChosenBank directory={directory} />
      </>
    );
  }
  if (!error) return <LoadingIndicator fullScreen />;
  return (
    <ScrollView>
      <NoticeState
        icon="alert-triangle"
        tone="danger"
        title={texts.load_error_title}
        body={texts.load_error}
      >
        <Button
          label={texts.retry_btn}
          loading={isFetching}
          onPress={() => void refetch()}
          testID="perf-sbp-bank-retry"
        />
      </NoticeState>
    </ScrollView>
  );
}

function ChosenBank({ directory }: { directory: SbpBanksResponse }) {
  const { navigate } = useStack<PerformerStackParams>();
  const { selected, selectedMissingFromList } = directory;
  const openPicker = () => navigate("PerformerSbpBankPicker");
  return (
    <ScreenScroll
      head={
        selected ? (
          <View testID="perf-sbp-bank-selected">
            {selectedMissingFromList ? (
              <StateHead
                tone="stop"
                icon="alert-triangle"
                title={selected.name}
                body={texts.selected_missing}
              />
            ) : (
              <StateHead tone="done" icon="check" title={selected.name} />
            )}
          </View>
        ) : (
          <StateHead
            tone="todo"
            icon="alert-triangle"
            title={texts.empty_title}
            body={texts.empty_body}
          />
        )
      }
      bar={
        selected ? (
          <Button
            label={texts.change_btn}
            variant={selectedMissingFromList ? "primary" : "secondary"}
            onPress={openPicker}
            testID="perf-sbp-bank-change"
          />
        ) : (
          <Button label={texts.choose_btn} onPress={openPicker} testID="perf-sbp-bank-choose" />
        )
      }
    >
      <Rows>
        <Row icon="landmark" title={texts.body} />
      </Rows>
    </ScreenScroll>
  );
}
