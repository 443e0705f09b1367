import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { formatPrice } from "#/i18n/money";
import { CargoTitleBadges } from "#/screens/shared/task/CargoTitleBadges";
import { scheduleLine } from "#/screens/shared/task/plannedTime";
import { Card } from "#/ui/kit/Card";
import { CardTitle } from "#/ui/kit/CardTitle";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useNow } from "#/ui/useNow";
import { earliestDeparture } from "../task/active/arrival";
import { renderElapsedLabel, statusText, waitsForCustomer } from "./taskCardTexts";
import { taskStatusBadgeStyle } from "./taskStatusBadgeStyle";

type Props = {
  item: TasksMyActiveItem;
  /** A cargo task: its statuses have other names. */
  isTransport: boolean;
  onOpen: (item: TasksMyActiveItem) => void;
};

/** A task in the list. It is redrawn only when its own data changes. */
export const TaskCard = memo(function TaskCard({ item, isTransport, onOpen }: Props) {
  return (
    <Touchable onPress={() => onOpen(item)} style={styles.touchable}>
      <Card style={styles.card}>
        <CategoryPin
          category={item.category}
          subcategoryCode={item.subcategoryId}
          variant="flat"
          size={40}
        />
        <View style={styles.column}>
          <CardTitle>{item.title}</CardTitle>
          <View style={styles.row}>
            <StatusBadge item={item} isTransport={isTransport} />
            <Text variant="cardTitle" style={styles.price}>
              {formatPrice(item.pricePerformerKop)}
            </Text>
          </View>
          {item.status === "in_progress" && <Elapsed item={item} />}
          <Text variant="secondary" numberOfLines={1}>
            {item.addressText}
          </Text>
          <CargoTitleBadges
            category={item.category}
            subcategoryId={item.subcategoryId}
            titles={item.cargoTitles}
          />
          <Text variant="label">{scheduleLine(item)}</Text>
        </View>
      </Card>
    </Touchable>
  );
});

/** Has its own clock, so that nothing else is redrawn as time passes. */
function Elapsed({ item }: { item: TasksMyActiveItem }) {
  const label = renderElapsedLabel(item, useNow(30_000));
  return (
    label && (
      <Text variant="label" color="success" style={styles.elapsed}>
        {label}
      </Text>
    )
  );
}

function StatusBadge({ item, isTransport }: Omit<Props, "onOpen">) {
  const { words } = useTheme();
  const now = useNow(30_000, item.status === "accepted" ? earliestDeparture(item) : 0);
  const { bg, text: fg } = taskStatusBadgeStyle(item.status, words);
  const tone = waitsForCustomer(item) ? "asking" : { bg, fg };
  return <Tag text={statusText(item, isTransport, now)} tone={tone} />;
}

const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  card: { flexDirection: "row", gap: space.row },
  column: { flex: 1, gap: space.line },
  // In large type the price goes below the state.
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.row,
    rowGap: space.line,
  },
  price: { flexGrow: 1, textAlign: "right" },
  elapsed: { fontWeight: "600" },
});
