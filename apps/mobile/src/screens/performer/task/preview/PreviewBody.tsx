/*
 * Lays out the content of the task preview as a column of cards fed from one task object. Several
 * parts appear only when the task has the matching data, such as the urgent strip and the place
 * card. Photo presses go up to the caller, which owns the enlarged view, while the customer card
 * and the legal notice navigate by themselves.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { counterparty } from "#/i18n/ru/counterparty";
import { legal } from "#/i18n/ru/legal";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { TaskQuestionsSection } from "#/screens/shared/task/TaskQuestionsSection";
import { TaskRouteCard } from "#/screens/shared/task/TaskRouteCard";
import { useAuthStore } from "#/session/session";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { space } from "#/ui/metrics";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { useTheme } from "#/ui/theme";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { CustomerStats } from "../../cards/CustomerStats";
import { MainCard } from "./MainCard";
import { PlaceCard } from "./PlaceCard";
import { PriceCard } from "./PriceCard";

type Props = { task: TaskPerformerPreview; onPhotoPress: (url: string) => void };

/** What a performer may know of a task before taking it. */
export function PreviewBody({ task, onPhotoPress }: Props) {
  // The photo URLs go to BriefPhotosCard both as keys and as urls, so the two lists can't differ
  // in length or order.
  const { category, subcategoryId, briefPhotosUrls } = task;
  // A transport task gets no place card even when it has an approximate location, while
  // TaskRouteCard is rendered for either kind. The card about meeting at the task site needs the
  // absence of a separate meeting point, so it never contradicts one.
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  return (
    <>
      {task.isUrgent && <NoticeStrip icon="flame" tone="payout" text={task_detail.urgent_banner} />}
      <MainCard task={task} />
      {task.locationApprox && !isTransport && <PlaceCard task={task} place={task.locationApprox} />}
      <TaskRouteCard taskId={task.id} category={category} subcategoryCode={subcategoryId} />
      {!task.meetingPoint && task.meetingAtTaskSite && (
        <Card style={styles.card}>
          <Text variant="secondaryStrong">{task_detail.meeting_point_label}</Text>
          <Text>{task_detail.meeting_at_task_site}</Text>
        </Card>
      )}
      <CustomerCard task={task} />
      <BriefPhotosCard
        keys={briefPhotosUrls}
        urls={briefPhotosUrls}
        onPhotoPress={onPhotoPress}
        testIDPrefix="perf-task-detail"
      />
      <PriceCard task={task} />
      <TaskQuestionsSection taskId={task.id} role="performer" testID="perf-task-detail-questions" />
      <OperatorNotice />
    </>
  );
}

/**
 * The whole card is one press target. Only the task id goes to the profile screen, not the
 * customer's data. The row with the chevron is a visual cue without a handler of its own.
 */
function CustomerCard({ task }: { task: TaskPerformerPreview }) {
  const navigation = useStack<PerformerStackParams>();
  const { colors } = useTheme();
  return (
    <Touchable
      onPress={() => navigation.navigate("CounterpartyProfile", { taskId: task.id })}
      testID="preview-customer-open"
    >
      <Card style={styles.card}>
        <Text variant="secondaryStrong">{task_detail.customer_label}</Text>
        <CustomerStats customer={task.customer} />
        <View style={styles.link}>
          <Text variant="secondaryStrong" color="brandPrimary">
            {counterparty.open_hint}
          </Text>
          <Icon name="chevron-right" size={18} color={colors.brandText} />
        </View>
      </Card>
    </Touchable>
  );
}

/** Names the marketplace's role in the deal, as the law demands; the server can turn it off. */
function OperatorNotice(): ReactNode {
  const navigation = useStack<PerformerStackParams>();
  // The fallback is to show the notice: with no user, no disclosures or no operatorRole the chain
  // gives undefined, and `??` turns that into true. An explicit false passes through `??`
  // unchanged and hides it. The component then returns false, which React renders as nothing,
  // hence the ReactNode return type.
  const isShown = useAuthStore(({ user }) => user?.disclosures?.operatorRole ?? true);
  return (
    isShown && (
      <InfoBanner
        text={legal.operator_disclaimer}
        linkLabel={legal.read_more}
        onLinkPress={() => navigation.navigate("PolicyDoc", { docType: "performer_offer" })}
        testID="perf-task-detail-legal-disclaimer"
      />
    )
  );
}

const styles = StyleSheet.create({
  card: { gap: space.line },
  link: { flexDirection: "row", alignItems: "center", gap: 4 },
});
