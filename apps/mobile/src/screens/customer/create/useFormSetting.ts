import { useState } from "react";
import { useBusinessProfile } from "#/api/business";
import { useCategories } from "#/api/categories";
import { useIsOnline } from "#/base/connectivity";
import { useCustCreateDraft } from "./draft";
import { approvedBusiness, customerParty, type PartyChoice } from "./party";
import { taskKind } from "./taskKind";

const DEFAULT_CITY = "Тверь";

/** Everything outside the draft that shapes the form. Typing doesn't change it. */
export function useFormSetting() {
  const category = useCustCreateDraft((draft) => draft.category);
  const subcategoryId = useCustCreateDraft((draft) => draft.subcategoryId);
  const city = useCustCreateDraft(
    ({ selectedAddress }) => selectedAddress?.components.city || DEFAULT_CITY,
  );
  const { data, isPending } = useCategories(city);
  // The last catalogue stays until that of another town is loaded: without one, the form of a cargo
  // task would lose its route.
  const [held, hold] = useState(data);
  if (data && data !== held) hold(data);
  const categories = { data: data ?? held, isPending };
  const kind = taskKind(categories.data, category, subcategoryId);

  const profile = useBusinessProfile();
  const approved = approvedBusiness(profile.data);
  const applicationId = approved?.business.applicationId;
  // The choice counts only for the business for which it was made.
  const [chosen, choose] = useState<{ applicationId?: string; choice?: PartyChoice }>({});
  const choice = chosen.applicationId === applicationId ? chosen.choice : undefined;

  return {
    setting: {
      kind,
      party: customerParty(approved, choice),
      partyKnown: profile.data !== undefined,
      isOffline: !useIsOnline(),
    },
    city,
    categories,
    profile: profile.data,
    chooseParty: (next: PartyChoice) => choose({ applicationId, choice: next }),
  };
}
