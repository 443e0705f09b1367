import type { ServiceAct, ServiceActActionResponse } from "@quorvel/contract/service-acts";
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { serviceActsKey } from "../../../../api/keys";
import {
  type ActionBodies,
  downloadServiceAct,
  type ServiceActAction,
  serviceActAction,
} from "../../../../api/serviceActs";
import { useSendOnce } from "../../../../api/useSendOnce";
import { ApiError } from "../../../../base/errors";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";
import { service_acts as texts } from "../../../../i18n/ru/service_acts";
import { useOneRun } from "../../../../ui/form/useOneRun";
import { useTellAway } from "../../../../ui/form/useTellAway";

type Running = ServiceActAction | "open";
type Failure = { title: string; body: string; code?: string; of: Running; trace: Trace };
type Trace = string | null | undefined;

/** What an action leaves on the act. After a silence it tells that the server has done it. */
function traceOf(act: ServiceAct, action: Running): Trace {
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

/** What a person does with one act. One thing runs at a time. */
export function useActActions(act: ServiceAct) {
  const cache = useQueryClient();
  const tellAway = useTellAway();
  const { busy, run } = useOneRun();
  const [running, setRunning] = useState<Running>();
  const [failure, setFailure] = useState<Failure>();
  const sendOnce = useSendOnce();

  const begin = (what: Running, work: () => Promise<void>, title: string) =>
    run(async () => {
      setRunning(what);
      setFailure(undefined);
      try {
        await work();
      } catch (error) {
        const body = apiErrorMessage(error);
        const code = error instanceof ApiError ? { code: error.code } : {};
        setFailure({ title, body, ...code, of: what, trace: traceOf(act, what) });
        if (what !== "open") tellAway(title, body);
      }
    });

  function send<Action extends ServiceActAction>(
    action: Action,
    body: ActionBodies[Action],
    onDone: (answer: ServiceActActionResponse) => void = () => {},
  ): void {
    const wish = [action, body, traceOf(act, action)];
    const readAgain = () => cache.invalidateQueries({ queryKey: serviceActsKey });
    const work = async () => {
      try {
        onDone(await sendOnce(wish, (key) => serviceActAction(act.id, action, body, key)));
      } catch (error) {
        void readAgain();
        throw error;
      }
      // Until the act tells of it, its buttons offer what was done already.
      await readAgain();
    };
    begin(action, work, action === "accept" ? texts.accept_error : texts.action_error);
  }

  const open = (show: (downloadUrl: string) => void) =>
    begin(
      "open",
      async () => show((await downloadServiceAct(act.id)).downloadUrl),
      texts.pdf_error_title,
    );

  const isDoneAfterAll = failure && traceOf(act, failure.of) !== failure.trace;
  return {
    busy,
    running: busy ? running : undefined,
    failure: isDoneAfterAll ? undefined : failure,
    send,
    open,
  };
}

export type ActActions = ReturnType<typeof useActActions>;
