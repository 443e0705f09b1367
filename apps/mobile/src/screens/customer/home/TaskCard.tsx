import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { formatPrice } from "../../../i18n/money";
import { Card } from "../../../ui/kit/Card";
import { CardTitle } from "../../../ui/kit/CardTitle";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { useNow } from "../../../ui/useNow";
import { CargoTitleBadges } from "../../shared/task/CargoTitleBadges";
import { scheduleLine } from "../../shared/task/plannedTime";
import { taskStatusBadgeStyle } from "../../shared/task/taskStatusBadgeStyle";
import { earliestDeparture } from "../task/active/arrival";
import { awaitsPayment, renderElapsedLabel, statusText } from "./taskCardTexts";

type Props = {
  item: TasksMyActiveItem;
  /** Carries cargo, so its status has words of its own. */
  isTransport: boolean;
  onOpen: (item: TasksMyActiveItem) => void;
};

/** A task in the list. It is drawn anew only when its own data has changed. */
export const TaskCard = memo(function TaskCard({ item, isTransport, onOpen }: Props) {
  return (
    <Touchable onPress={() => onOpen(item)} style={styles.touchable}>
      <Card style={styles.card}>
        <View style={styles.row}>
          <CardTitle style={styles.title}>{item.title}</CardTitle>
          <Text variant="cardTitle">{formatPrice(item.pricePerformerKop)}</Text>
        </View>
        <Text variant="secondary" color="textSecondary" numberOfLines={1}>
          {item.addressText}
        </Text>
        <CargoTitleBadges
          category={item.category}
          subcategoryId={item.subcategoryId}
          titles={item.cargoTitles}
        />
        {item.status === "in_progress" && <Elapsed item={item} />}
        <View style={[styles.row, styles.footer]}>
          <Text variant="label" color="textSecondary" style={styles.schedule}>
            {scheduleLine(item)}
          </Text>
          <StatusBadge item={item} isTransport={isTransport} />
        </View>
      </Card>
    </Touchable>
  );
});

/** Keeps its own clock, so that time passing redraws nothing else. */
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
  const { colors } = useTheme();
  const now = useNow(30_000, item.status === "accepted" ? earliestDeparture(item) : 0);
  const look = awaitsPayment(item)
    ? { bg: colors.payoutLight, text: colors.payoutText }
    : taskStatusBadgeStyle(item.status, colors);
  return (
    <View style={[styles.badge, { backgroundColor: look.bg, borderColor: look.text }]}>
      <Text variant="badge" numberOfLines={1} style={{ color: look.text }}>
        {statusText(item, isTransport, now)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  touchable: { borderRadius: radius.card },
  card: { gap: space.line },
  // In large type the price and the state go below what they stand beside.
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.row,
    rowGap: space.line,
  },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: "50%" },
  schedule: { flexGrow: 1, flexShrink: 1, flexBasis: "35%" },
  elapsed: { fontWeight: "600" },
  footer: { marginTop: 4 },
  badge: {
    maxWidth: "100%",
    paddingVertical: 4,
    paddingHorizontal: space.item,
    borderRadius: radius.badge,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
