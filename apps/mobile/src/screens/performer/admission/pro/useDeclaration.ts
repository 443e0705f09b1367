import { useEffect, useEffectEvent, useState } from "react";
import { useRequestProAccess, useSubcategoryAccess } from "#/api/performer";
import { ApiError } from "#/base/errors";
import { pro_declare as texts } from "#/i18n/ru/mode/performer/pro_declare";
import type { PerformerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { showFailure } from "#/ui/dialog/showFailure";
import { accessTo, mayApply, phaseOf } from "./phase";
import { useTools } from "./useTools";

export const LONGEST_DESCRIPTION = 500;

/** What a performer tells about their experience, and sending it to the moderators. */
export function useDeclaration(subcategoryId: string) {
  const { mutateAsync: request, isPending } = useRequestProAccess();
  const [isExperienced, setExperienced] = useState(false);
  const [description, setDescription] = useState("");
  const [error, setError] = useState<string | null>(null);
  const tools = useTools();
  useStatusOnceApplied(subcategoryId);

  const missing = missingPart(isExperienced, description);

  const send = async () => {
    setError(null);
    const form = {
      experienceOverYear: isExperienced,
      tools: tools.add(),
      description: description.trim(),
    };
    try {
      await request({ subcategoryId, form });
    } catch (failure) {
      if (failure instanceof ApiError && failure.code === "IDENTITY_NOT_VERIFIED") {
        setError(texts.identity_required);
      } else {
        showFailure(failure);
      }
    }
  };

  return {
    isExperienced,
    toggleExperience: () => {
      setExperienced(!isExperienced);
      setError(null);
    },
    description,
    describe: (text: string) => {
      if (text.length <= LONGEST_DESCRIPTION) setDescription(text);
    },
    tools,
    /** Why the declaration can't be sent yet. */
    missing,
    error,
    isSending: isPending,
    send,
  };
}

function missingPart(isExperienced: boolean, description: string): string | null {
  if (!isExperienced) return texts.experience_required;
  return description.trim() === "" ? texts.description_too_short : null;
}

/**
 * The form gives way to the status as soon as the marketplace has an application: after this one,
 * after one whose answer was lost, and after one from another device.
 */
function useStatusOnceApplied(subcategoryId: string) {
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  const rows = useSubcategoryAccess().data;
  const isApplied = !mayApply(phaseOf(accessTo(rows, subcategoryId)));
  const showStatus = useEffectEvent(() => replaceSelf("PerformerProStatus", { subcategoryId }));
  useEffect(() => {
    if (isApplied) showStatus();
  }, [isApplied]);
}
