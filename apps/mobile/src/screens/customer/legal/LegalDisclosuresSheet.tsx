import { StyleSheet, View } from "react-native";
import { legal } from "#/i18n/ru/legal";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { LegalSheet, Paragraph } from "./LegalSheet";
import { LegalSheetLinks } from "./LegalSheetLinks";

type Props = {
  visible: boolean;
  onClose: () => void;
  onOpenOffer: () => void;
  onOpenAbout: () => void;
  /** The bank stores the card, and the platform may hold money on it without asking each time. */
  showStoredCard: boolean;
};

/** The platform's role, how payment works, and where the receipt is sent. */
export const LegalDisclosuresSheet = ({ visible, onClose, showStoredCard, ...targets }: Props) => (
  <LegalSheet
    visible={visible}
    onClose={onClose}
    title={legal.disclosures_title}
    footer={<LegalSheetLinks {...targets} testID="legal-disclosures" />}
  >
    <Block title={legal.disclosures_role_title} paragraphs={[legal.operator_disclaimer]} />
    <Block
      title={legal.disclosures_payment_title}
      paragraphs={[
        showStoredCard ? legal.payment_how_it_works_p1_stored_card : legal.payment_how_it_works_p1,
        legal.payment_how_it_works_p2,
        legal.payment_how_it_works_p3,
        legal.payment_how_it_works_p4,
        ...(showStoredCard ? [legal.stored_card_consent] : []),
      ]}
    />
    <Block title={legal.disclosures_receipt_title} paragraphs={[legal.fiscal_receipt_delivery]} />
  </LegalSheet>
);

const Block = ({ title, paragraphs }: { title: string; paragraphs: readonly string[] }) => (
  <View style={styles.block}>
    <Text role="heading" aria-level={3} variant="bodyStrong">
      {title}
    </Text>
    {paragraphs.map((paragraph) => (
      <Paragraph key={paragraph}>{paragraph}</Paragraph>
    ))}
  </View>
);

const styles = StyleSheet.create({ block: { gap: space.item } });
