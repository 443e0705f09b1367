import { useEffect, useState } from "react";
import { useRespondDispute } from "#/api/disputes";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { dropFormPhotos, useIsPhotoOnItsWay } from "#/screens/shared/photos/formPhotos";
import type { PhotoKeys } from "#/screens/shared/photos/PhotoKeysField";
import { sendWithoutLost } from "#/screens/shared/photos/sendWithoutLost";
import { useFormError } from "#/ui/form/useFormError";
import { usePerfDisputeDraftStore } from "./drafts";
import { useAnswerSelfie } from "./useAnswerSelfie";

export const SHORTEST_RESPONSE = 10;

type Body = Parameters<ReturnType<typeof useRespondDispute>["mutate"]>[0];

/** The form for the performer's answer, with its three modes, and its sending. */
export function useDisputeAnswer(taskId: string, isAnswered: boolean) {
  const navigation = useStack<PerformerStackParams>();
  const { mutateAsync, isPending } = useRespondDispute(taskId);
  const { getDraft, setDraft, clearDraft, purgeExpired } = usePerfDisputeDraftStore.getState();
  const [response, setResponse] = useState(() => getDraft(taskId)?.response ?? "");
  const [mode, setMode] = useState<"choose" | "partial" | "dispute">(
    response ? "dispute" : "choose",
  );
  const [share, setShare] = useState("");
  const [value, onChange] = useState<string[]>([]);
  const [urisByKey, onUrisByKeyChange] = useState<Record<string, string>>({});
  const form = `answer ${taskId}`;
  const photos: PhotoKeys = {
    form,
    value,
    onChange,
    urisByKey,
    onUrisByKeyChange,
    maxPhotos: 5,
    isSending: isPending,
  };
  const selfie = useAnswerSelfie(taskId, photos);
  // The photos aren't kept after the screen is closed.
  useEffect(() => () => dropFormPhotos(form), [form]);
  const { error, tell, clear } = useFormError(texts.title);

  useEffect(() => purgeExpired(taskId), [purgeExpired, taskId]);
  // An emptied text isn't saved: if that was a mistake, reopening brings the last text back.
  useEffect(() => {
    if (isAnswered) clearDraft(taskId);
    else if (response) setDraft(taskId, { response });
  }, [clearDraft, setDraft, taskId, response, isAnswered]);

  const send = async (body: Body, what: string) => {
    clear();
    try {
      const outcome = await mutateAsync(body);
      clearDraft(taskId);
      // An earlier answer may read differently: it stays on the screen, in place of the form.
      if (outcome === "sent" && navigation.isFocused()) navigation.popToTop();
    } catch (failure) {
      console.warn(`[PerformerDisputeRespond] ${what} failed`, (failure as Error).message);
      tell(apiErrorMessage(failure));
    }
  };

  return {
    mode,
    switchTo: (next: typeof mode) => {
      clear();
      setMode(next);
    },
    response,
    setResponse,
    share,
    setShare,
    photos,
    selfie,
    /** A photo is still on its way. An answer is final, so it can only be sent after that. */
    isUploading: useIsPhotoOnItsWay(form) || selfie.isUploading,
    error,
    isSending: isPending,
    agree: () => {
      onChange([]);
      onUrisByKeyChange({});
      void send({ accept: true, photos: [] }, "accept");
    },
    offer: (offeredShare: number) => void send({ offeredShare, photos: [] }, "partial offer"),
    contest: () =>
      sendWithoutLost(
        form,
        () => void send({ accept: false, response: response.trim(), photos: value }, "dispute"),
        selfie.isLost ? 1 : 0,
      ),
  };
}
export type DisputeAnswer = ReturnType<typeof useDisputeAnswer>;
