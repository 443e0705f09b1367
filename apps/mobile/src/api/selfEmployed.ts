import {
  SelfEmployedInnStatusRequestSchema,
  SelfEmployedInnStatusResponseSchema,
  SelfEmployedRegisterByRequisitesRequestSchema,
  SelfEmployedRegisterResponseSchema,
  SelfEmployedResolveInnRequestSchema,
  type SelfEmployedResolveInnResponse,
  SelfEmployedResolveInnResponseSchema,
} from "@quorvel/contract/tax-status";
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { useAuthStore } from "#/session/session";
import { changeHeldUser } from "./account";
import { performerIpStatusKey, performerWorkModeKey } from "./keys";
import { refresh } from "./request/refresh";
import { checked, postAs } from "./request/requests";
import { mayBeOutdated } from "./request/unanswered";
import { useAction } from "./request/useAction";

/*
 * The user's status with the tax service. The outcome is in the user's record, so each action ends
 * only after an attempt to read the record again.
 */

const ADDRESS = "/users/me/self-employed";

type Told = Partial<Pick<SelfEmployedResolveInnResponse, "npdStatus" | "checkedAt">> &
  Record<string, unknown>;

async function thenRecord<Answer extends Told>(answer: Promise<Answer>): Promise<Answer> {
  const { refreshMe } = useAuthStore.getState();
  const given = await answer.catch((error: unknown) => {
    // Without an answer, only the record tells whether the request was carried out.
    if (mayBeOutdated(error)) void refreshMe();
    throw error;
  });
  const { npdStatus, checkedAt = null } = given;
  // Written now, in case reading the record again fails on a poor network.
  if (npdStatus) changeHeldUser((user) => ({ ...user, npdStatus, npdCheckedAt: checkedAt }));
  await refreshMe();
  return given;
}

const resolveInn = checked(() => SelfEmployedResolveInnRequestSchema)((body) =>
  thenRecord(
    postAs(SelfEmployedResolveInnResponseSchema, `${ADDRESS}/resolve-inn`, body, {
      timeoutMs: 60_000,
    }),
  ),
);

/** Finds the user's taxpayer number by their passport. The passport's data isn't kept in memory. */
export function useResolveInn() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: resolveInn,
    gcTime: 0,
    onSuccess: () => refresh(cache, [performerWorkModeKey]),
    onError: (error) => {
      // The server may have found the number although its answer got lost.
      if (mayBeOutdated(error)) refresh(cache, [performerIpStatusKey, performerWorkModeKey]);
    },
  });
}

export const useCheckInnStatus = () =>
  useAction(
    checked(() => SelfEmployedInnStatusRequestSchema)((body) =>
      thenRecord(postAs(SelfEmployedInnStatusResponseSchema, `${ADDRESS}/inn-status`, body)),
    ),
    [performerWorkModeKey],
  );

export const useRegisterSelfEmployed = () =>
  useAction(
    checked(() => SelfEmployedRegisterByRequisitesRequestSchema)((body) =>
      thenRecord(postAs(SelfEmployedRegisterResponseSchema, `${ADDRESS}/register`, body)),
    ),
    [performerWorkModeKey],
  );
