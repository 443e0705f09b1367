import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { useLogout } from "../../../api/account";
import { ENV } from "../../../base/env";
import { fill } from "../../../i18n/fill";
import { formatBackendPhone } from "../../../i18n/phone";
import { about } from "../../../i18n/ru/about";
import { common } from "../../../i18n/ru/common";
import { legal } from "../../../i18n/ru/legal";
import { offline } from "../../../i18n/ru/offline";
import { set } from "../../../i18n/ru/set";
import { useOutbox } from "../../../session/outbox";
import { useAuthStore, useCurrentMode } from "../../../session/session";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { Button } from "../../../ui/kit/Button";
import { Card } from "../../../ui/kit/Card";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { ScreenScroll } from "../../../ui/kit/ScreenScroll";
import { Text } from "../../../ui/kit/Text";
import { QuorvelScanButton } from "../../../ui/notices/QuorvelScanButton";
import { SupportHelpButton } from "../../../ui/notices/SupportHelpButton";
import { GeoConsentSection } from "./GeoConsentSection";
import { ModeCard } from "./ModeCard";
import { ThemeCard } from "./ThemeCard";

const { home, logout, account_delete, version } = set;

export function SettingsHomeScreen() {
  const navigation = useNavigation();
  const mode = useCurrentMode();
  const isObserver = mode === "observer";
  return (
    <InnerScreen
      title={home.title}
      backTestID="set-home-back"
      trailing={
        isObserver && <QuorvelScanButton onPress={() => navigation.navigate("QuorvelScan")} />
      }
    >
      <ScreenScroll>
        {isObserver && <UserCard />}
        <ThemeCard />
        <ModeCard />
        {mode === "performer" && <GeoConsentSection />}
        <SupportHelpButton testID="set-home-support" />
        {!isObserver && <OutboxButton />}
        {isObserver && (
          <>
            <Button
              label={legal.legal_docs.title}
              variant="ghost"
              onPress={() => navigation.navigate("LegalDocs")}
              testID="set-home-legal-docs"
            />
            <Button
              label={about.cta_label}
              variant="ghost"
              onPress={() => navigation.navigate("AboutQuorvel")}
              testID="set-home-about"
            />
          </>
        )}
        <LogoutButton />
        <Button
          label={account_delete.entry}
          variant="ghost"
          onPress={() => navigation.navigate("AccountDelete")}
          testID="set-home-account-delete"
        />
        <Text
          variant="small"
          color="textSecondary"
          style={styles.version}
          testID="set-home-version"
        >
          {versionLine(ENV)}
        </Text>
      </ScreenScroll>
    </InnerScreen>
  );
}

/** Only the observer has no profile screen that would show this. */
function UserCard() {
  const user = useAuthStore((state) => state.user);
  if (!user) return null;
  return (
    <Card style={styles.user}>
      <Text variant="cardTitle">{`${user.firstName} ${user.lastName}`}</Text>
      <Text variant="secondary" color="textSecondary">
        {formatBackendPhone(user.phone)}
      </Text>
    </Card>
  );
}

function OutboxButton() {
  const navigation = useNavigation();
  const count = useOutbox(({ items }) => items.length);
  const needsAttention = useOutbox(({ conflictedCount }) => conflictedCount() > 0);
  if (count === 0) return null;
  return (
    <Button
      label={`${offline.outbox.title} (${count})`}
      variant={needsAttention ? "danger" : "ghost"}
      onPress={() => navigation.navigate("Outbox")}
      testID="set-home-outbox"
    />
  );
}

function LogoutButton() {
  const { mutate, isPending } = useLogout();
  const ask = () =>
    AppDialog.alert(logout.confirm_title, logout.confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: logout.confirm_yes, style: "destructive", onPress: () => mutate() },
    ]);
  return (
    <Button
      label={logout.button}
      variant="danger"
      loading={isPending}
      onPress={ask}
      testID="set-home-logout"
    />
  );
}

function versionLine({ appVersion, appEnv }: typeof ENV): string {
  const environments: Partial<Record<string, string>> = {
    staging: version.env_staging,
    development: version.env_development,
  };
  const line = fill(version.label, { version: appVersion });
  return [line, environments[appEnv]].filter(Boolean).join(" · ");
}

const styles = StyleSheet.create({
  user: { gap: 4 },
  version: { textAlign: "center" },
});
