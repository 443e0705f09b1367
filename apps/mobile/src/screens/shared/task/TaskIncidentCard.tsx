/*
 * Brings together two sources for one task: incidents that the server knows, and reports and
 * photos still waiting in the outbox. With neither an incident nor a queued report, it offers a
 * button to report one, or draws nothing if the user may not. Otherwise a red card lists the
 * incidents, then what is still to be sent, then the caller's own buttons. `Incident` draws each
 * entry from small `Fact`s and a strip of photos.
 */
import { INCIDENT_LABELS, type TaskIncidentResponse } from "@quorvel/contract/incidents";
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useTaskIncidents } from "#/api/incidents";
import { useIsOnline } from "#/base/connectivity";
import { task_incident } from "#/i18n/ru/task_incident";
import { task_route } from "#/i18n/ru/task_route";
import { formatMoment } from "#/i18n/schedule";
import { useOutbox } from "#/session/outbox";
import type { GeoPoint } from "#/ui/geo/distance";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { RouteBriefPhotos } from "./RouteBriefPhotos";
import { useWaitingText } from "./useWaitingText";

type Props = {
  taskId: string;
  /** The performer may report an incident. The button shows while there is none. */
  canReport?: boolean;
  /**
   * Called by the report button alone, so it has no effect without `canReport`.
   */
  onReport?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Buttons that help with the incident, shown below it. */
  children?: ReactNode;
};

/** Incidents on the way, and the performer's own report while it waits in the outbox. */
export function TaskIncidentCard(props: Props) {
  const { taskId, canReport = false, onReport, style, children } = props;
  const { colors } = useTheme();
  const online = useIsOnline();
  // Without data the list counts as empty. A report in the outbox can therefore show the card
  // before the server has answered, for example when the phone is offline.
  const incidents = useTaskIncidents(taskId).data?.incidents ?? [];
  const report = useOutbox(({ items }) =>
    items.find((item) => item.kind === "task.incident" && item.taskId === taskId),
  );
  // Called even when there is no report, because a hook can't be skipped between renders. The text
  // is used only when `report` exists.
  const standing = useWaitingText(report, {
    conflict: task_incident.queue_conflict,
    sending: task_incident.sending,
    saved: task_incident.saved_offline,
  });
  // Photos are queued as items of another kind than the report, so their row is decided apart from
  // it and can show beside an incident that the server already has.
  const photosWait = useOutbox(({ items }) =>
    items.some((item) => item.kind === "task.incident.photos" && item.taskId === taskId),
  );

  // A queued report counts like a known incident: the button gives way to the card once the report
  // is in the outbox, which keeps the user from reporting the same thing twice. Queued photos
  // alone don't bring up the card.
  if (incidents.length === 0 && !report) {
    if (!canReport) return null;
    return (
      <Button
        label={task_incident.title}
        variant="danger"
        onPress={() => onReport?.()}
        testID="task-incident-open"
      />
    );
  }
  // The two digits added to the border color are its opacity: hex 40 is 64 of 255, about a
  // quarter, so `#FF0000` would become `#FF000040`. This needs a theme color written with six hex
  // digits. The caller's `style` comes after this look and can override it.
  const look = { backgroundColor: colors.dangerLight, borderColor: `${colors.danger}40` };
  return (
    <Card style={[look, style]}>
      <View style={styles.heading}>
        <Icon name="alert-triangle" size={20} color={colors.danger} />
        <Text role="heading" variant="bodyStrong" color="danger" style={styles.title}>
          {task_incident.title}
        </Text>
      </View>
      {incidents.map((incident) => (
        <Incident key={incident.id} {...incident} />
      ))}
      {report && (
        <InfoRow icon="clock" tone="primary">
          {standing}
        </InfoRow>
      )}
      {photosWait && (
        <InfoRow icon="camera" tone="primary">
          {online ? task_incident.photos_sending : task_incident.photos_waiting}
        </InfoRow>
      )}
      {children && <View style={styles.help}>{children}</View>}
    </Card>
  );
}

/**
 * Taken from the response type, so a change to the contract shows up here as a type error.
 */
type IncidentProps = TaskIncidentResponse["incidents"][number];

/**
 * The place is left out when the incident has none. Photos need no such check, since
 * `RouteBriefPhotos` draws nothing for an empty list.
 */
function Incident({ reason, recordedAt, location, photoUrls }: IncidentProps) {
  return (
    <View style={styles.incident}>
      <Text variant="textHeading">{INCIDENT_LABELS[reason]}</Text>
      <View style={styles.facts}>
        <Fact icon="life-buoy" text={task_incident.support_notified} />
        <Fact icon="clock" text={formatMoment(new Date(recordedAt))} />
        {location && <Fact icon="map-pin" text={coordinates(location)} />}
      </View>
      <RouteBriefPhotos urls={photoUrls} label={task_route.open_event_photo} />
    </View>
  );
}

/**
 * The facts sit side by side and wrap. One fact can't grow wider than the card, and its text
 * shrinks to fit, so a long text breaks into lines beside its icon.
 */
const Fact = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.fact}>
    <Icon name={icon} size={14} />
    <Text variant="label" style={styles.factText}>
      {text}
    </Text>
  </View>
);

/**
 * Five decimals are about a metre of latitude. The length is fixed: 55.7512345 gives `55.75123`
 * and 37.6 gives `37.60000`.
 */
const coordinates = ({ lat, lng }: GeoPoint): string => `${lat.toFixed(5)}, ${lng.toFixed(5)}`;

const styles = StyleSheet.create({
  heading: { flexDirection: "row", alignItems: "center", gap: space.item },
  title: { flex: 1 },
  incident: { marginTop: space.line, gap: space.line },
  help: { marginTop: space.row },
  facts: { flexDirection: "row", flexWrap: "wrap", columnGap: space.block, rowGap: 4 },
  fact: { maxWidth: "100%", flexDirection: "row", alignItems: "center", gap: space.line },
  factText: { flexShrink: 1 },
});
