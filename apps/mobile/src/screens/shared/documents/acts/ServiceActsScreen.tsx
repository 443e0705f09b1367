import type { ServiceActsResponse } from "@quorvel/contract/service-acts";
import { useState } from "react";
import { serviceActsKey } from "#/api/keys";
import { useServiceActs } from "#/api/serviceActs";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { useParams } from "#/navigation/useParams";
import { useAuthStore } from "#/session/session";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Tabs } from "#/ui/kit/Tabs";
import { Text } from "#/ui/kit/Text";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { NoticeState } from "#/ui/notices/NoticeState";
import { ActCard } from "./ActCard";

const tabs = [
  { key: "active", label: texts.active },
  { key: "history", label: texts.history },
] as const;

type Tab = (typeof tabs)[number]["key"];

/**
 * The acts for work that businesses ordered, as the customer or the performer sees them: all acts,
 * or those of one task.
 */
export function ServiceActsScreen() {
  const asked = useParams("ServiceActs");
  const [tab, setTab] = useState<Tab>("active");
  const [place, setPlace] = useState({ asked, showsAll: false, page: 1 });
  // A notification may lead to another act while the screen is open.
  const { showsAll, page } = place.asked === asked ? place : { showsAll: false, page: 1 };
  const setPage = (next: number) => setPlace({ asked, showsAll, page: next });
  const taskId = showsAll ? undefined : asked?.taskId;
  const view = taskId ? "task" : tab;

  const role = useAuthStore(({ user }) => user?.defaultMode);
  // No role for the acts of one task: a user who both works and orders may come from a notification
  // for their other role.
  const hasRole = !taskId && (role === "customer" || role === "performer");
  const query = useServiceActs(taskId, page, {
    status: taskId ? "all" : tab,
    ...(hasRole && { role }),
  });
  useOutdatedOnFocus(serviceActsKey);
  const answer = heldData(query);
  // An accepted act moves to the history. If it was the last one on its page, that page is gone.
  if (page > 1 && answer?.acts.length === 0) setPage(page - 1);
  const acts = answer?.acts.filter((act) => !taskId || act.taskId === taskId) ?? [];

  return (
    <InnerScreen title={taskId ? texts.document_title : texts.title}>
      {!taskId && (
        <Tabs
          tabs={tabs}
          value={tab}
          onChange={(chosen) => {
            setTab(chosen);
            setPage(1);
          }}
          testPrefix="service-acts-tab"
        />
      )}
      <NotRefreshed query={query} />
      <ScreenScroll key={`${view} ${page}`}>
        {acts.length > 0 && (
          <Text variant="label" color="textSecondary">
            {hints[view]}
          </Text>
        )}
        {acts.map((act) => (
          <ActCard key={act.id} act={act} />
        ))}
        {answer && acts.length === 0 && <NoActs view={view} isEnabled={answer.enabled} />}
        {!answer && !query.error && <LoadingIndicator fullScreen />}
        {!answer && query.error && (
          <InlineNotice
            tone="error"
            title={texts.load_error}
            body={apiErrorMessage(query.error)}
            actionLabel={common.retry}
            onAction={() => void query.refetch()}
            loading={query.isFetching}
          />
        )}
        {page > 1 && (
          <Button label={texts.previous_page} variant="ghost" onPress={() => setPage(page - 1)} />
        )}
        {answer?.hasNext && (
          <Button label={texts.next_page} variant="secondary" onPress={() => setPage(page + 1)} />
        )}
        {taskId && (
          <Button
            label={texts.back_all}
            variant="ghost"
            onPress={() => setPlace({ asked, showsAll: true, page: 1 })}
          />
        )}
      </ScreenScroll>
    </InnerScreen>
  );
}

type View = "task" | Tab;

const hints: Record<View, string> = {
  task: texts.intro,
  active: texts.active_hint,
  history: texts.history_hint,
};

const emptyTexts: Record<View, { title: string; body: string }> = {
  task: { title: texts.empty_title, body: texts.empty },
  active: { title: texts.active_empty_title, body: texts.active_empty },
  history: { title: texts.history_empty_title, body: texts.history_empty },
};

type NoActsProps = { view: View; isEnabled: ServiceActsResponse["enabled"] };

const NoActs = ({ view, isEnabled }: NoActsProps) => (
  <NoticeState
    icon={view === "history" ? "clock" : "clipboard-list"}
    title={emptyTexts[view].title}
    body={isEnabled ? emptyTexts[view].body : texts.disabled}
    testID="service-acts-empty"
  />
);
