import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "#/session/personalStorage";

type MarketingConsent = { enabled: boolean; setEnabled: (enabled: boolean) => void };

/** The state of the switch. The server is only told which document was accepted. */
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
