import { ApiError, NetworkError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { accepted as texts } from "#/i18n/ru/mode/performer/accepted";
import { offline } from "#/i18n/ru/offline";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { TaskUnavailableNotice } from "../../cards/TaskUnavailableNotice";
import { goneText } from "../preview/goneText";

type Props = { error: unknown; onRetry: () => void; isRetrying: boolean };

/** Says why the performer can't open the task, and offers a way on. */
export function LostTask({ error, onRetry, isRetrying }: Props) {
  const navigation = useStack<PerformerStackParams>();
  const code = error instanceof ApiError ? error.code : undefined;
  const gone = goneText(error);
  const openProfile = () => {
    navigation.popToTop();
    navigation.navigate("IdentStatus");
  };
  const toFeed = () => navigation.popToTop();
  switch (code) {
    case "TASK_REMOVED_SELFIE_FAILED":
      return (
        <TaskUnavailableNotice
          icon="scan-face"
          tone="alert"
          title={texts.unavailable_removed_title}
          body={texts.unavailable_removed_body}
          ctaLabel={texts.unavailable_cta_profile}
          onCta={openProfile}
          testID="perf-task-unavailable"
        />
      );
    case "TASK_CANCELLED_BY_YOU":
      return (
        <TaskUnavailableNotice
          icon="clipboard-list"
          title={texts.unavailable_replaced_title}
          body={texts.unavailable_replaced_body}
          ctaLabel={texts.unavailable_cta_feed}
          onCta={toFeed}
          testID="perf-task-unavailable"
        />
      );
    default:
      if (gone !== undefined) {
        return (
          <TaskUnavailableNotice
            icon="clipboard-list"
            title={texts.unavailable_generic_title}
            body={gone}
            ctaLabel={texts.unavailable_cta_feed}
            onCta={toFeed}
            testID="perf-task-unavailable"
          />
        );
      }
      return (
        <TaskUnavailableNotice
          icon="clipboard-list"
          title={texts.unavailable_generic_title}
          body={
            error instanceof NetworkError ? offline.task_not_cached : texts.unavailable_generic_body
          }
          testID="perf-task-unavailable"
        >
          <Button label={common.retry} loading={isRetrying} onPress={onRetry} />
          <Button label={texts.unavailable_cta_feed} variant="secondary" onPress={toFeed} />
        </TaskUnavailableNotice>
      );
  }
}
