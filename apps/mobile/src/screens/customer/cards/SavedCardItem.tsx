import type { SavedCard } from "@quorvel/contract/payments";
import { StyleSheet, View } from "react-native";
import { useDeleteCard, useSetDefaultCard } from "../../../api/cards";
import { common } from "../../../i18n/ru/common";
import { cards as texts } from "../../../i18n/ru/mode/customer/cards";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { showFailure } from "../../../ui/dialog/showFailure";
import { Card } from "../../../ui/kit/Card";
import { CardActions } from "../../../ui/kit/CardActions";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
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
        onPress: () => remove.mutate(id, { onError: showFailure }),
      },
    ]);

  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text variant="cardTitle" style={styles.number}>
          {groupPan(card.panMasked)}
        </Text>
        {isDefault && <DefaultBadge />}
      </View>
      <View style={styles.row}>
        <Text variant="secondary" color="textSecondary" style={styles.figures}>
          {expiry}
        </Text>
        <PaymentSystemLogo brand={card.cardType} />
      </View>
      <CardActions
        actions={[
          ...(isDefault
            ? []
            : [
                {
                  label: texts.set_default,
                  onPress: () => setDefault.mutate(id, { onError: showFailure }),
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

function DefaultBadge() {
  const { colors } = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.brandLight }]}>
      <Text variant="badge" color="brandPrimary">
        {texts.default_badge}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.line },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  number: { flexGrow: 1, fontVariant: ["tabular-nums"], letterSpacing: 1 },
  figures: { fontVariant: ["tabular-nums"] },
  badge: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: radius.badge },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
