import { offline } from "#/i18n/ru/offline";
import { NoticeState } from "./NoticeState";

/** Stands in for a feature that needs the network, while there is none. */
export function OfflineFeatureNotice({ onGoToMyTasks }: { onGoToMyTasks?: () => void }) {
  const { title, body, cta } = offline.feature_notice;
  return (
    <NoticeState
      icon="clock"
      tone="alert"
      title={title}
      body={body}
      ctaLabel={cta}
      onCta={onGoToMyTasks}
      ctaTestID="offline-notice-my-tasks"
    />
  );
}
