import { legal } from "#/i18n/ru/legal";
import { Bullet } from "#/ui/kit/Bullet";
import { Text } from "#/ui/kit/Text";
import { LegalSheet, Paragraph } from "./LegalSheet";
import { OfferLink, SheetFooter } from "./LegalSheetLinks";

type Props = {
  visible: boolean;
  onClose: () => void;
  onOpenOffer: () => void;
  /** The platform holds a task's price on the card when the task is created. */
  showChargeSavedCard: boolean;
  /** The platform also holds a changed price, and renews a hold that expires. */
  showHoldRenewal: boolean;
};

/** What the platform may do with a card that the bank has stored. */
export function StoredCardExplainerSheet(props: Props) {
  const { visible, onClose, onOpenOffer, showChargeSavedCard, showHoldRenewal } = props;
  const operations = [
    ...(showChargeSavedCard ? [legal.stored_card_dialog_op_hold_create] : []),
    ...(showHoldRenewal
      ? [legal.stored_card_dialog_op_price_change, legal.stored_card_dialog_op_hold_renew]
      : []),
  ];
  return (
    <LegalSheet
      visible={visible}
      onClose={onClose}
      title={legal.stored_card_dialog_title}
      maxHeight={380}
      footer={
        <SheetFooter>
          <OfferLink onPress={onOpenOffer} testID="stored-card-explainer-offer" />
        </SheetFooter>
      }
    >
      <Paragraph>{legal.stored_card_dialog_intro}</Paragraph>
      {operations.length > 0 && (
        <Text variant="secondaryStrong">{legal.stored_card_dialog_ops_heading}</Text>
      )}
      {operations.map((operation) => (
        <Bullet key={operation}>{operation}</Bullet>
      ))}
      <Paragraph>{legal.stored_card_dialog_hold_not_capture}</Paragraph>
      <Paragraph>{legal.stored_card_dialog_notify}</Paragraph>
      <Paragraph>{legal.stored_card_dialog_remove_card}</Paragraph>
    </LegalSheet>
  );
}
