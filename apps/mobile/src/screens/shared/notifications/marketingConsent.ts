import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "#/session/personalStorage";

type MarketingConsent = { enabled: boolean; setEnabled: (enabled: boolean) => void };

/** The switch's own state; the server only hears of the document that was accepted. */
export const useMarketingConsentStore = create<MarketingConsent>()(
  persist(
    (set) => ({
      enabled: false,
      setEnabled: (enabled) => set({ enabled }),
    }),
    {
      name: PERSONAL_ENTRIES["marketing-consent"],
      storage: createJSONStorage(() => personalStorage("marketing-consent")),
      partialize: ({ enabled }) => ({ enabled }),
    },
  ),
);

onPersonalStorageCleared(() => useMarketingConsentStore.setState({ enabled: false }));
