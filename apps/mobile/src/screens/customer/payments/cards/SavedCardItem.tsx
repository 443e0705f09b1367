import type { SavedCard } from "@quorvel/contract/payments";
import { StyleSheet, View } from "react-native";
import { useDeleteCard, useSetDefaultCard } from "#/api/cards";
import { common } from "#/i18n/ru/common";
import { cards as texts } from "#/i18n/ru/mode/customer/cards";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Card } from "#/ui/kit/Card";
import { CardActions } from "#/ui/kit/CardActions";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { PaymentSystemLogo } from "./PaymentSystemLogo";
import { formatExpDate, groupPan } from "./savedCard";

export function SavedCardItem({ card }: { card: SavedCard }) {
  const { id, isDefault } = card;
  const setDefault = useSetDefaultCard();
  const remove = useDeleteCard();
  const expiry = formatExpDate(card.expDate);

  const confirmDeletion = () =>
    AppDialog.alert(texts.delete_confirm_title, texts.delete_confirm_body, [
      { text: common.cancel, style: "cancel" },
      {
        text: texts.delete,
        style: "destructive",
        onPress: () => remove.mutate(id),
      },
    ]);

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text variant="cardTitle" style={styles.number}>
          {groupPan(card.panMasked)}
        </Text>
        {isDefault && <Tag text={texts.default_badge} tone="brand" />}
      </View>
      <View style={styles.row}>
        <Text variant="secondary" color="textSecondary" style={styles.figures}>
          {expiry}
        </Text>
        <PaymentSystemLogo brand={card.cardType} />
      </View>
      <CardActions
        about={`карта ${card.panMasked.slice(-4)}`}
        isBusy={setDefault.isPending || remove.isPending}
        actions={[
          ...(isDefault
            ? []
            : [
                {
                  label: texts.set_default,
                  onPress: () => setDefault.mutate(id),
                  testID: `cust-cards-set-default-${id}`,
                },
              ]),
          {
            label: texts.delete,
            color: "danger",
            onPress: confirmDeletion,
            testID: `cust-cards-delete-${id}`,
          },
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.line },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  number: { flexGrow: 1, fontVariant: ["tabular-nums"], letterSpacing: 1 },
  figures: { fontVariant: ["tabular-nums"] },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
