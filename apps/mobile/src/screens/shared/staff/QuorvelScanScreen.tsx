import type { QuorvelScan } from "@quorvel/contract/scan";
import { StyleSheet } from "react-native";
import { useChangeStaffBinding } from "#/api/staffNotifications";
import { common } from "#/i18n/ru/common";
import type { CommonParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { useGoBack } from "#/ui/kit/useGoBack";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useTheme } from "#/ui/theme";
import { failureText } from "./failureText";
import { ScanCamera } from "./ScanCamera";
import { useScan } from "./useScan";

/** Scans the code of the administration console that binds a staff member's account. */
export function QuorvelScanScreen() {
  const { scan, notice, error, isPicking, receive, fromPhoto, setError } = useScan();
  return (
    <InnerScreen title="Кворвел скан">
      <ScreenScroll>
        {scan ? (
          <Confirmation scan={scan} />
        ) : (
          <>
            <ScanCamera paused={isPicking} onCodes={receive} onError={setError} />
            <Button
              label="Выбрать фото с кодом"
              variant="secondary"
              trailingIcon="image"
              loading={isPicking}
              onPress={() => void fromPhoto()}
            />
          </>
        )}
        {notice !== undefined && <InlineNotice title={notice} testID="qr-warning" />}
        {error !== undefined && <Failure text={error} />}
      </ScreenScroll>
    </InnerScreen>
  );
}

function Confirmation({ scan }: { scan: QuorvelScan }) {
  const navigation = useStack<CommonParams>();
  const goBack = useGoBack();
  const { colors } = useTheme();
  const phone = useAuthStore(({ user }) => user?.phone);
  const change = useChangeStaffBinding();
  const bind = () =>
    change.mutate(scan.code, {
      // Replaces the scanner, so that going back leads to where it was opened.
      onSuccess: () => navigation.replace("StaffNotifications"),
    });
  return (
    <>
      <Card style={styles.card}>
        <Icon name="qr-code" size={40} color={colors.brandPrimary} />
        <Text role="heading" variant="heading">
          Подключить служебные уведомления?
        </Text>
        <Text variant="secondary" color="textSecondary">
          События админки будут приходить в этот аккаунт Кворвела. Подробности и действия останутся
          в админке.
        </Text>
        <Text variant="secondaryStrong">{`Аккаунт: ${phone}`}</Text>
      </Card>
      <Button label="Подтвердить привязку" loading={change.isPending} onPress={bind} />
      <Button
        label={common.cancel}
        variant="secondary"
        disabled={change.isPending}
        onPress={goBack}
      />
      {change.isError && (
        <Failure text={failureText(change.error, "Не удалось выполнить инструкцию.")} />
      )}
    </>
  );
}

const Failure = ({ text }: { text: string }) => (
  <Text color="danger" role="alert">
    {text}
  </Text>
);

const styles = StyleSheet.create({ card: { gap: space.row } });
