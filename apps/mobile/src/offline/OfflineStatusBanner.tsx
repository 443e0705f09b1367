import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { useIsOnline } from "#/base/connectivity";
import type { CommonParams } from "#/navigation/params";
import { useOutbox } from "#/session/outbox";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { bannerOf, countUnsent } from "./statusBanner";

type Props = {
  taskId?: string;
  /** Shows only what needs the user: refused actions, and a report that waits for a selfie. */
  onlyRefused?: boolean;
};

/** Tells what becomes of the user's unsent actions: of all, or of those of one task. */
export function OfflineStatusBanner({ taskId, onlyRefused = false }: Props) {
  const { navigate } = useNavigation<NavigationProp<CommonParams>>();
  const { colors } = useTheme();
  const online = useIsOnline();
  const items = useOutbox((outbox) => outbox.items);
  const unsent = countUnsent(items, taskId, online);
  const sending = useLasting(online && unsent.pending > 0, taskId);
  const banner = bannerOf(unsent, { online, sending });
  const { selfieFor } = unsent;
  const isUsersTurn = online && (unsent.conflicted > 0 || selfieFor !== undefined);
  if (!banner || (onlyRefused && !isUsersTurn)) return null;
  const open = () =>
    online && selfieFor !== undefined
      ? navigate("IdentSelfieCheck", { taskId: selfieFor, gate: true })
      : navigate("Outbox");
  return (
    <Touchable
      onPress={open}
      testID="offline-status-banner"
      style={[
        styles.row,
        { backgroundColor: colors[banner.ground], borderBottomColor: colors.border },
      ]}
    >
      <Icon name={banner.icon} size={16} color={colors[banner.color]} />
      <Text variant="label" color={banner.color} numberOfLines={2} style={styles.text}>
        {banner.text}
      </Text>
      <Text variant="body" color={banner.color} aria-hidden>
        ›
      </Text>
    </Touchable>
  );
}

const SHOWN_AFTER_MS = 2_000;

/** Most actions are sent at once: what is over in a moment isn't worth a banner. */
function useLasting(holds: boolean, taskId: string | undefined): boolean {
  const [lasting, setLasting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another task's wait begins anew.
  useEffect(() => {
    if (!holds) return undefined;
    const timer = setTimeout(setLasting, SHOWN_AFTER_MS, true);
    return () => {
      clearTimeout(timer);
      setLasting(false);
    };
  }, [holds, taskId]);
  return holds && lasting;
}

const styles = StyleSheet.create({
  row: {
    minHeight: size.touch,
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    paddingHorizontal: space.screen,
    paddingVertical: space.item,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1 },
});
