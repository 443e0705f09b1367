import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { common } from "../../../i18n/ru/common";
import { waybill_viewer } from "../../../i18n/ru/waybill_viewer";
import type { WorkingParams } from "../../../navigation/params";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { useOneRun } from "../../../ui/form/useOneRun";
import { HeaderButton } from "../../../ui/kit/HeaderButton";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { Text } from "../../../ui/kit/Text";
import { LoadFailed } from "../../../ui/loaded/LoadFailed";
import { space } from "../../../ui/metrics";
import { PdfPages } from "./PdfPages";
import { shareWaybill } from "./shareWaybill";
import { useDocumentFile } from "./useDocumentFile";

type Props = WorkingParams["Waybill"] & { onClose: () => void };

export function WaybillViewer({ document, title, onClose }: Props) {
  const { file, failed, onFailed, retry } = useDocumentFile(document);
  return (
    <InnerScreen
      title={title}
      onBack={onClose}
      backTestID="waybill-close"
      trailing={<ShareButton file={file} />}
    >
      {file && <Pages key={file} file={file} onFailed={onFailed} />}
      {failed && (
        <LoadFailed
          text="Не удалось открыть накладную. Проверьте соединение и попробуйте снова."
          onRetry={retry}
        />
      )}
      {!file && !failed && (
        <View style={styles.loading}>
          <LoadingIndicator size="large" />
          <Text color="textSecondary">Загружаем накладную…</Text>
        </View>
      )}
    </InnerScreen>
  );
}

function Pages({ file, onFailed }: { file: string; onFailed: () => void }) {
  const { bottom } = useSafeAreaInsets();
  const [place, setPlace] = useState<{ page: number; count: number }>();
  return (
    <>
      <PdfPages
        uri={file}
        onPageChanged={(page, count) => setPlace({ page, count })}
        onError={onFailed}
      />
      {place && (
        <Text
          variant="label"
          color="textSecondary"
          style={[styles.counter, { paddingBottom: bottom + space.item }]}
        >
          {`${place.page} / ${place.count}`}
        </Text>
      )}
    </>
  );
}

function ShareButton({ file }: { file: string | undefined }) {
  const { busy, run } = useOneRun();
  const share = () =>
    run(async () => {
      await shareWaybill(file ?? "", waybill_viewer.share).catch(() =>
        AppDialog.alert(common.error, waybill_viewer.share_error),
      );
    });
  return (
    <HeaderButton
      icon="share-2"
      label={waybill_viewer.share}
      disabled={!file}
      busy={busy}
      onPress={share}
      testID="waybill-share"
    />
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.item },
  counter: { paddingTop: space.item, textAlign: "center" },
});
