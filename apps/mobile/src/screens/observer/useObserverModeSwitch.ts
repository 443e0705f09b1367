import type { DefaultMode } from "@quorvel/contract/me";
import { useUpdateSettings } from "#/api/account";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { observer } from "#/i18n/ru/mode/observer";
import { AppDialog } from "#/ui/dialog/dialogStore";

const { feed } = observer;

type WorkingMode = Exclude<DefaultMode, "observer">;

const questions: Record<WorkingMode, { title: string; body: string }> = {
  performer: { title: feed.become_earn, body: feed.convert_earn_body },
  customer: { title: feed.become_publish, body: feed.convert_publish_body },
};

/** Makes the observer a performer or a customer, after a question. */
export function useObserverModeSwitch() {
  const { mutateAsync, isPending, variables } = useUpdateSettings();

  const switchMode = (defaultMode: WorkingMode) => {
    if (isPending) return;
    const { title, body } = questions[defaultMode];
    // A promise, because callbacks given to `mutate` don't run once the user has left the screen.
    const change = () => void mutateAsync({ defaultMode }).catch(tellFailure);
    AppDialog.alert(title, body, [
      { text: feed.convert_cancel, style: "cancel" },
      { text: feed.convert_confirm, onPress: change },
    ]);
  };
  return { switchMode, busy: isPending, next: isPending ? variables.defaultMode : undefined };
}

const tellFailure = (error: unknown) => AppDialog.alert(feed.switch_failed, apiErrorMessage(error));
