import type { ListCardsResponse } from "@quorvel/contract/payments";
import { StyleSheet, View } from "react-native";
import { useCards } from "../../../../api/cards";
import { common } from "../../../../i18n/ru/common";
import { cards as texts } from "../../../../i18n/ru/mode/customer/cards";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Button } from "../../../../ui/kit/Button";
import { InnerScreen } from "../../../../ui/kit/InnerScreen";
import { LoadingIndicator } from "../../../../ui/kit/LoadingIndicator";
import { ScreenScroll } from "../../../../ui/kit/ScreenScroll";
import { space } from "../../../../ui/metrics";
import { NoticeState } from "../../../../ui/notices/NoticeState";
import { SavedCardItem } from "./SavedCardItem";

export const CustCardsScreen = () => (
  <InnerScreen title={texts.title}>
    <Cards />
  </InnerScreen>
);

function Cards() {
  const { data, isError, isFetching, refetch } = useCards();
  if (isError) {
    return (
      <View style={styles.retry}>
        <Button
          label={common.retry}
          variant="secondary"
          loading={isFetching}
          onPress={() => void refetch()}
        />
      </View>
    );
  }
  return data ? <CardList {...data} /> : <LoadingIndicator fullScreen />;
}

function CardList({ cards, canAddNew }: ListCardsResponse) {
  const { navigate } = useStack<CustomerStackParams>();
  const add = canAddNew && (
    <Button label={texts.add} onPress={() => navigate("CustCardAdd")} testID="cust-cards-add" />
  );
  return (
    <ScreenScroll bar={add}>
      {cards.map((card) => (
        <SavedCardItem key={card.id} card={card} />
      ))}
      {cards.length === 0 && (
        <NoticeState
          icon="credit-card"
          title={texts.empty}
          body={canAddNew ? texts.empty_add_hint : texts.empty_pay_flow}
          testID="cust-cards-empty"
        />
      )}
    </ScreenScroll>
  );
}

const styles = StyleSheet.create({
  retry: { flex: 1, justifyContent: "center", padding: 2 * space.screen },
});
