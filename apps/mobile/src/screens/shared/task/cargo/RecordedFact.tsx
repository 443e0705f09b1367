import { CARGO_CONDITION_OPTIONS, type CargoFactView } from "@quorvel/contract/cargo";
import { StyleSheet, View } from "react-native";
import { useIsOnline } from "#/base/connectivity";
import { formatInteger } from "#/i18n/money";
import { task_incident } from "#/i18n/ru/task_incident";
import { task_route } from "#/i18n/ru/task_route";
import { formatMoment } from "#/i18n/schedule";
import type { OutboxItem } from "#/session/outbox";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { RouteBriefPhotos } from "../RouteBriefPhotos";
import { useWaitingText } from "../useWaitingText";
import { BadgeHeading } from "./Badge";
import { factTexts } from "./texts";

export type CargoItem = OutboxItem<"task.cargo" | "task.cargo.photos">;

type Props = {
  kind: CargoFactView["kind"];
  /** What the server has. The other two are still in the outbox. */
  fact: CargoFactView | undefined;
  waiting: CargoItem | undefined;
  photosWaiting: CargoItem | undefined;
};

export function RecordedFact({ kind, fact, waiting, photosWaiting }: Props) {
  const online = useIsOnline();
  const standing = useWaitingText(waiting, {
    conflict: "Сервер не принял отметку. Откройте очередь отправки.",
    sending: task_incident.sending,
    saved: task_incident.saved_offline,
  });
  const known = fact ?? waiting?.payload;
  if (!known) return null;
  const remarks = fact && [conditionLabel(fact.condition), fact.remarks].filter(Boolean).join("; ");
  const photos = fact?.photoUrls.length
    ? fact.photoUrls
    : (photosWaiting ?? waiting)?.payload.pendingPhotoUris;
  return (
    <View style={styles.column}>
      <BadgeHeading label={factTexts[kind].heading} variant={waiting ? "neutral" : "success"} />
      <Text variant="label">
        {`${formatMoment(new Date(known.clientRecordedAt))} · мест: ${formatInteger(known.places)}`}
      </Text>
      {remarks ? <Text variant="label">{remarks}</Text> : null}
      {waiting && (
        <Text variant="label" color={waiting.state === "conflicted" ? "danger" : "textSecondary"}>
          {standing}
        </Text>
      )}
      {photosWaiting && (
        <Text variant="label" color="textSecondary">
          {online ? task_incident.photos_sending : task_incident.photos_waiting}
        </Text>
      )}
      <RouteBriefPhotos urls={photos ?? []} label={task_route.open_event_photo} />
    </View>
  );
}

const conditionLabel = (condition: string | null): string | null =>
  CARGO_CONDITION_OPTIONS.find(({ value }) => value === condition)?.label ?? condition;

const styles = StyleSheet.create({ column: { gap: space.line } });
