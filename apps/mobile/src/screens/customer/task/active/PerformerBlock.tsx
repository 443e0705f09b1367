/*
 * Shows who does the task: a card that opens the performer's profile, with the operator's note
 * below it. The block draws nothing for a task without a performer and hands the performer it has
 * checked to the card, which needs no check of its own. For a transport category the card also
 * reads the task's route and adds a row with the vehicle selected there. Rating and completion are
 * joined into one line of text, with a substitute for whatever is unknown.
 */
import type { TaskCustomerView, TaskPerformerSummary } from "@quorvel/contract/task-view";
import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { useTaskRoute } from "#/api/route";
import { formatNameWithInitial } from "#/i18n/personName";
import { counterparty } from "#/i18n/ru/counterparty";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { StarLine } from "#/ui/kit/StarLine";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { Avatar } from "#/ui/media/Avatar";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { NumberPlate } from "./NumberPlate";
import { OperatorNote } from "./OperatorNote";

/** The performer with their vehicle, and a note on whom the contract is with. */
export function PerformerBlock({ task }: { task: TaskCustomerView }) {
  const { performer } = task;
  if (!performer) return null;
  return (
    <View style={styles.block}>
      <PerformerCard task={task} performer={performer} />
      <OperatorNote />
    </View>
  );
}

/**
 * The performer comes apart from the task because task.performer may be empty by its type; the
 * check in PerformerBlock covers the value passed here.
 */
type CardProps = { task: TaskCustomerView; performer: TaskPerformerSummary };

function PerformerCard({ task, performer }: CardProps) {
  const { id: taskId, category, subcategoryId } = task;
  const navigation = useStack<CustomerStackParams>();
  const { colors } = useTheme();
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  // The route is requested only for a transport task. Until it arrives, or if it has no selected
  // vehicle, this is empty: the card then lacks the vehicle's row but can still be pressed.
  const vehicle = useTaskRoute(taskId, { enabled: isTransport }).data?.selectedVehicle;
  const { firstName, lastNameInitial, avatarUrl } = performer;
  // The whole card is the button. The profile is opened by the task's id, not by an id of the
  // performer.
  return (
    <Touchable
      accessibilityHint={counterparty.open_hint}
      onPress={() => navigation.navigate("CounterpartyProfile", { taskId })}
      testID="cust-performer-block-open"
      style={styles.touchable}
    >
      <Card style={styles.card}>
        <View style={styles.row}>
          <Avatar name={firstName} url={avatarUrl} size={48} />
          <View style={styles.text}>
            <Text variant="small" color="textSecondary">
              {accepted.performer_block_title}
            </Text>
            <Text variant="cardTitle" numberOfLines={1}>
              {formatNameWithInitial(firstName, lastNameInitial)}
            </Text>
            <StarLine text={statistics(performer)} variant="label" color="textSecondary" />
          </View>
          <Icon name="chevron-right" color={colors.textTertiary} />
        </View>
        {vehicle && <Vehicle vehicle={vehicle} />}
      </Card>
    </Touchable>
  );
}

/**
 * The body type is optional and its line is left out when empty; make and plate are drawn in each
 * case.
 */
function Vehicle({ vehicle }: { vehicle: CargoVehicleChoice }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.vehicle, { borderTopColor: colors.border }]}>
      <View style={styles.make}>
        <Text variant="bodyStrong">{vehicle.make}</Text>
        {vehicle.bodyType && (
          <Text variant="label" color="textSecondary">
            {vehicle.bodyType}
          </Text>
        )}
      </View>
      <NumberPlate plate={vehicle.plate} />
    </View>
  );
}

function statistics({ ratingAvg, ratingCount, completionRate }: TaskPerformerSummary): string {
  // An average counts only with at least one rating: 4.8 from 12 ratings gives "4.8 · 12", while a
  // count of 0 gives the text for no rating, whatever the average is.
  const rating =
    ratingAvg === null || !ratingCount
      ? accepted.no_rating
      : `${ratingAvg.toFixed(1)} · ${ratingCount}`;
  // The rate is already a percentage, not a fraction: 96.6 becomes "97%". Only null gives the
  // dash; a rate of 0 is a known value and shows as "0%".
  const completion =
    completionRate === null ? accepted.completion_dash : `${Math.round(completionRate)}%`;
  // With the values above, the line reads "4.8 · 12", then a dot, the completion label and "97%".
  return `${rating} · ${accepted.completion_label} ${completion}`;
}

const styles = StyleSheet.create({
  block: { gap: space.item },
  touchable: { borderRadius: radius.card },
  card: { gap: space.row },
  row: { flexDirection: "row", alignItems: "center", gap: space.row },
  text: { flex: 1 },
  // In large type the plate goes below the make.
  vehicle: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: space.row,
    paddingTop: space.row,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  make: { flexGrow: 1, flexShrink: 1 },
});
