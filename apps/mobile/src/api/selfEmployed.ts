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
 * What the tax service says of a person. The user's record has the outcome, so each action ends when
 * the record was read again, or couldn't be.
 */

const ADDRESS = "/users/me/self-employed";

type Told = Partial<Pick<SelfEmployedResolveInnResponse, "npdStatus" | "checkedAt">> &
  Record<string, unknown>;

async function thenRecord<Answer extends Told>(answer: Promise<Answer>): Promise<Answer> {
  const { refreshMe } = useAuthStore.getState();
  const given = await answer.catch((error: unknown) => {
    // Whether it was done without an answer, only the record tells.
    if (mayBeOutdated(error)) void refreshMe();
    throw error;
  });
  const { npdStatus, checkedAt = null } = given;
  // Known already, whatever comes of reading the record on half a bar of signal.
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

/** Finds a person's taxpayer number by their passport, which no cache keeps. */
export function useResolveInn() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: resolveInn,
    gcTime: 0,
    onSuccess: () => refresh(cache, [performerWorkModeKey]),
    onError: (error) => {
      // The number may have been proven all the same.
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
