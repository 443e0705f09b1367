/*
 * Shows headers, cards and tags filled with fixed sample texts, to compare how they look in their
 * different forms. The only state is whether one card is collapsed, which the button under it
 * switches. The other presses do nothing.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Icon } from "#/ui/kit/Icon";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { type TagTone, tagLooks } from "#/ui/kit/tagLooks";
import { space } from "#/ui/metrics";
import { QuorvelScanButton } from "#/ui/notices/QuorvelScanButton";
import { Samples } from "./Sample";

/**
 * The headers stand outside Samples and cover the combinations of a back button, a trailing piece
 * and a long title. The tags come from the keys of tagLooks, so a new tone appears here without a
 * change.
 */
export function Cards() {
  // Starts collapsed, so the card first shows without its button, and the label below offers to
  // expand it. Both read this one value and can't disagree.
  const [collapsed, setCollapsed] = useState(true);
  // One element serves two headers. It is only a description, and React mounts a separate button
  // in each place.
  const scan = <QuorvelScanButton onPress={() => {}} />;
  // A trailing piece made of text, wider than the scan button's kind, to try the room left for the
  // title.
  const reset = (
    <Touchable onPress={() => {}}>
      <Text color="brandPrimary">Сбросить всё</Text>
    </Touchable>
  );
  return (
    <>
      <ScreenHeader title="Карточка задачи" onBack={() => {}} trailing={scan} />
      <ScreenHeader title="Отбор" onBack={() => {}} trailing={reset} />
      <ScreenHeader title="Выплаты" trailing={scan} />
      <ScreenHeader title="Подтверждение самозанятости через банк" onBack={() => {}} />
      <ScreenHeader title="Мои задачи" />
      <Samples>
        <Card style={{ gap: space.line }}>
          <View style={styles.row}>
            <Text variant="cardTitle" style={styles.filling}>
              Собрать шкаф и комод
            </Text>
            <Text variant="cardTitle">2 400 ₽</Text>
          </View>
          <Text variant="secondary" color="textSecondary">
            Тверь, ул. Советская, 14
          </Text>
        </Card>
        <View style={styles.tags}>
          {(Object.keys(tagLooks) as TagTone[]).map((tone) => (
            <Tag key={tone} text={tone} tone={tone} icon="flame" />
          ))}
        </View>
        <CardWithHeader title="Стоимость">
          <Price of="Исполнителю" sum="650 ₽" />
          <Price of="Сервисный сбор 15%" sum="98 ₽" />
        </CardWithHeader>
        <CardWithHeader
          title="Документы"
          tone="neutral"
          titleAccessory={
            <Text variant="badge" color="success">
              Проверены
            </Text>
          }
          action={<Icon name="chevron-right" />}
        >
          <Text variant="secondary">Паспорт и селфи</Text>
        </CardWithHeader>
        <CardWithHeader title="Аккаунт заблокирован" tone="danger">
          <Text variant="secondary">Напишите в поддержку: мы разберёмся.</Text>
        </CardWithHeader>
        <CardWithHeader title="Точка 2" collapsed={collapsed}>
          <Button label="Позвонить" onPress={() => {}} />
        </CardWithHeader>
        <Button
          label={collapsed ? "Развернуть" : "Свернуть"}
          variant="ghost"
          onPress={() => setCollapsed(!collapsed)}
        />
      </Samples>
    </>
  );
}

/**
 * The label takes the width that the sum leaves, which keeps the sums at the right edge. Nothing
 * is calculated: the caller's "98 ₽" is 15% of 650, or 97.5, already rounded.
 */
function Price({ of, sum }: { of: string; sum: string }) {
  return (
    <View style={styles.row}>
      <Text color="textSecondary" style={styles.filling}>
        {of}
      </Text>
      <Text>{sum}</Text>
    </View>
  );
}

/**
 * The row and the filling are shared by the first card and Price. The tags wrap, since a row of
 * them may not fit the width of a phone.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.item },
  filling: { flex: 1 },
  tags: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
});
