import { usePerformerWorkMode } from "#/api/performer";
import { profile } from "#/i18n/ru/mode/performer/profile";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";

/**
 * The tax check that a performer still lacks once their passport is approved. Without a tax status
 * their first task would be refused.
 */
export function useMissingTaxCheck(isPerformer: boolean) {
  const { navigate } = useStack<PerformerStackParams>();
  const state = usePerformerWorkMode(isPerformer).data;
  if (!isPerformer || !state || state.verifiedMode) return undefined;
  return state.declaredMode === "ip" || state.declaredMode === "ip_npd"
    ? { label: profile.ip_status_btn, onPress: () => navigate("PerformerIpStatus") }
    : { label: profile.self_employed_btn, onPress: () => navigate("PerformerSelfEmployed") };
}
