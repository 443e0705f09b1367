/*
 * Shows one unsent action with its task, time and standing, and offers the steps the user can
 * take. An action in conflict can be retried or dismissed, and one that waits for a selfie leads
 * to the selfie check. The changes go through the outbox store, from which the row is then
 * rendered again.
 */
import { StyleSheet } from "react-native";
import { common } from "#/i18n/ru/common";
import { offline } from "#/i18n/ru/offline";
import { formatScheduledHuman } from "#/i18n/schedule";
import type { CommonParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { triggerOutboxSync } from "#/offline/sync";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { dropFromOutbox } from "#/session/outboxChanges";
import { awaitsSelfie } from "#/session/outboxOrder";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Card } from "#/ui/kit/Card";
import { CardActions } from "#/ui/kit/CardActions";
import { StateTag } from "#/ui/kit/StateTag";
import { Text } from "#/ui/kit/Text";
import { useTaskLabel } from "./taskLabel";
import { KIND_LABELS, standingOf } from "./texts";

const texts = offline.outbox;

export function OutboxRow({ item }: { item: OutboxItem }) {
  const { navigate } = useStack<CommonParams>();
  // The whole list is needed, because an item's standing can depend on the others in the outbox.
  const items = useOutbox((outbox) => outbox.items);
  const taskLabel = useTaskLabel(item.taskId);
  // `reason` is split off so that the spread into `StateTag` carries only `text` and `state`; it
  // gets a line of its own below.
  const { reason, ...standing } = standingOf(item, items);
  return (
    <Card style={styles.card}>
      <Text variant="cardTitle" numberOfLines={1}>
        {KIND_LABELS[item.kind]}
      </Text>
      <Text variant="secondary" color="textSecondary" numberOfLines={1}>
        {taskLabel}
      </Text>
      <Text variant="label" color="textSecondary">
        {formatScheduledHuman(new Date(item.clientRecordedAt))}
      </Text>
      <StateTag {...standing} />
      {reason !== undefined && <Text variant="label">{reason}</Text>}
      {item.state === "conflicted" && (
        <CardActions
          about={`${KIND_LABELS[item.kind]}, ${taskLabel}`}
          actions={[
            { label: texts.retry, onPress: () => onRetry(item), testID: `outbox-retry-${item.id}` },
            {
              label: texts.dismiss,
              color: "danger",
              onPress: () => onDismiss(item),
              testID: `outbox-dismiss-${item.id}`,
            },
          ]}
        />
      )}
      {awaitsSelfie(item, items) && (
        <CardActions
          actions={[
            {
              label: "Сделать селфи",
              // The task's ID ties the selfie check to the action that is waiting.
              onPress: () => navigate("IdentSelfieCheck", { taskId: item.taskId, gate: true }),
              testID: `outbox-selfie-${item.id}`,
            },
          ]}
        />
      )}
    </Card>
  );
}

/**
 * The patch comes before the trigger, so the item is already queued, with no later retry time left
 * on it, when the sync is started. `getState` is used because this runs outside rendering.
 */
function onRetry({ id }: OutboxItem): void {
  useOutbox.getState().patch(id, { state: "queued", nextRetryAt: 0 });
  triggerOutboxSync();
}

/**
 * The item is dropped only from the destructive button; cancelling leaves the outbox as it was.
 */
function onDismiss(item: OutboxItem): void {
  AppDialog.alert(texts.dismiss_confirm_title, texts.dismiss_confirm_body, [
    { text: common.cancel, style: "cancel" },
    { text: texts.dismiss, style: "destructive", onPress: () => dropFromOutbox(item) },
  ]);
}

const styles = StyleSheet.create({
  card: { gap: 4 },
});
