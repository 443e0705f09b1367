import type { ServiceAct, ServiceActActionResponse } from "@quorvel/contract/service-acts";
import { useQueryClient } from "@tanstack/react-query";
import { serviceActsKey } from "#/api/keys";
import { askTwice } from "#/api/request/unanswered";
import { useSendOnce } from "#/api/request/useSendOnce";
import {
  type ActionBodies,
  downloadServiceAct,
  type ServiceActAction,
  serviceActAction,
} from "#/api/serviceActs";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { useActions } from "#/ui/form/useActions";

type Running = ServiceActAction | "open";

const titles: Partial<Record<Running, string>> = {
  accept: texts.accept_error,
  open: texts.pdf_error_title,
};

/** What the action changes in the act. If the answer got lost, this tells whether it was done. */
function traceOf(act: ServiceAct, action: Running): unknown {
  switch (action) {
    case "open":
      return undefined;
    case "send-code":
      return act.challenge?.id;
    case "sign":
      return act.signedAt;
    case "accept":
      return act.acceptedAt;
    case "contest":
      return act.contestedAt;
    case "report-error":
      return act.performerSupportTicketId;
  }
}

/** The user's actions on one act. */
export function useActActions(act: ServiceAct) {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  const { change, prepare, ...state } = useActions<Running>(
    (action) => titles[action] ?? texts.action_error,
    (action) => traceOf(act, action),
  );

  function send<Action extends ServiceActAction>(
    action: Action,
    body: ActionBodies[Action],
    onDone: (answer: ServiceActActionResponse) => void = () => {},
  ): void {
    const wish = [action, body, traceOf(act, action)];
    const readAgain = () => cache.invalidateQueries({ queryKey: serviceActsKey });
    change(action, async () => {
      try {
        const ask = (key: string) => askTwice(() => serviceActAction(act.id, action, body, key));
        onDone(await sendOnce(wish, ask));
      } catch (error) {
        void readAgain();
        throw error;
      }
      // The button stays busy until the act is read again: the old act still offers this action.
      await readAgain();
    });
  }

  const open = (show: (downloadUrl: string) => void) =>
    prepare("open", async () => show((await downloadServiceAct(act.id)).downloadUrl));

  return { ...state, send, open };
}

export type ActActions = ReturnType<typeof useActActions>;
