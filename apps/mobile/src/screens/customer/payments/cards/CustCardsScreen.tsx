import type { ListCardsResponse } from "@quorvel/contract/payments";
import { useCards } from "#/api/cards";
import { cards as texts } from "#/i18n/ru/mode/customer/cards";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Loaded } from "#/ui/loaded/Loaded";
import { NoticeState } from "#/ui/notices/NoticeState";
import { SavedCardItem } from "./SavedCardItem";

export const CustCardsScreen = () => (
  <InnerScreen title={texts.title}>
    <Loaded query={useCards()}>{(answer) => <CardList {...answer} />}</Loaded>
  </InnerScreen>
);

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
