import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { useDownloadWaybill } from "#/api/waybill";
import { ApiError, NetworkError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { task_route } from "#/i18n/ru/task_route";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useWaybillViewer } from "../../documents/useWaybillViewer";

/** Opens the task's waybill. It is also kept on the device, to be shown at a checkpoint. */
export function WaybillRow({ taskId }: { taskId: string }) {
  const { colors } = useTheme();
  const navigation = useNavigation();
  const waybill = useDownloadWaybill(taskId, true);
  const viewer = useWaybillViewer();

  const open = async () => {
    try {
      const document = await waybill.mutateAsync();
      if (navigation.isFocused()) viewer.open(document);
    } catch (error) {
      AppDialog.alert(task_route.waybill, failureText(error));
    }
  };
  const busy = waybill.isPending;
  const label = busy ? task_route.waybill_loading : task_route.waybill;
  return (
    <Touchable
      disabled={busy}
      aria-label={label}
      aria-busy={busy}
      onPress={() => void open()}
      testID="task-route-waybill"
      style={[styles.row, { borderTopColor: colors.border }]}
    >
      <Icon name="clipboard-list" color={colors.brandPrimary} />
      <Text variant="bodyStrong" color="brandPrimary" style={styles.text}>
        {label}
      </Text>
      <Icon name="chevron-right" color={colors.textSecondary} />
    </Touchable>
  );
}

/** Other errors, as for a waybill that isn't on the device yet, already have a text to show. */
const failureText = (error: unknown): string =>
  error instanceof Error && !(error instanceof ApiError || error instanceof NetworkError)
    ? error.message
    : apiErrorMessage(error);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.control,
    paddingTop: space.item,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1 },
});
