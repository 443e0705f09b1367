import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { CargoTitleBadges } from "#/screens/shared/task/CargoTitleBadges";
import { scheduleLine } from "#/screens/shared/task/plannedTime";
import { useAwaitsSelfie } from "#/session/useAwaitsSelfie";
import { Card } from "#/ui/kit/Card";
import { CardTitle } from "#/ui/kit/CardTitle";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useNow } from "#/ui/useNow";
import { NetAmount } from "../cards/NetAmount";
import { useWithWaitingSteps } from "../task/stage/useWithWaitingSteps";
import { amountOf, renderCountdown } from "./cardTexts";
import { renderStatusBadge } from "./statusBadge";

type Props = {
  item: TasksMyActiveItem;
  isHistory: boolean;
  onOpen: (taskId: string) => void;
};

export const ShiftCard = memo(function ShiftCard({ item: listed, isHistory, onOpen }: Props) {
  const { words } = useTheme();
  const item = useWithWaitingSteps(listed);
  const { category, subcategoryId } = item;
  const badge = useAwaitsSelfie(item.id)
    ? ({ text: "Нужно селфи", tone: "urgent" } as const)
    : renderStatusBadge(item, words);
  return (
    <Touchable onPress={() => onOpen(item.id)} testID="perf-shifts-card">
      <Card style={styles.card}>
        <View style={styles.head}>
          <CategoryPin category={category} subcategoryCode={subcategoryId} variant="flat" />
          <CardTitle style={styles.title}>{item.title}</CardTitle>
        </View>
        {badge && <Tag {...badge} />}
        <Text variant="label">{scheduleLine(item)}</Text>
        {!isHistory && <Countdown item={item} />}
        <CargoTitleBadges
          category={category}
          subcategoryId={subcategoryId}
          titles={item.cargoTitles}
        />
        <NetAmount {...amountOf(item, isHistory)} />
      </Card>
    </Touchable>
  );
});

/** Has a clock of its own, so that only this line is drawn again as time passes. */
function Countdown({ item }: { item: TasksMyActiveItem }) {
  const countdown = renderCountdown(item, useNow(30_000));
  return countdown ? (
    <Text variant="secondaryStrong" color={countdown.color}>
      {countdown.text}
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  card: { gap: space.item },
  head: { flexDirection: "row", alignItems: "center", gap: space.item },
  title: { flex: 1 },
});
