/*
 * Builds the settings home from cards and rows that depend on the current mode: an observer gets
 * the scan button, the user card and the legal and about rows, and a performer gets the geo
 * consent section. Theme, mode, support, logout and account deletion are there in every mode. The
 * row for unsent actions follows the outbox store and is present only while that store holds
 * items. Most rows just navigate, while logout asks first and then runs a mutation.
 */
import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { useLogout } from "#/api/account";
import { ENV } from "#/base/env";
import { fill } from "#/i18n/fill";
import { formatBackendPhone } from "#/i18n/phone";
import { about } from "#/i18n/ru/about";
import { common } from "#/i18n/ru/common";
import { legal } from "#/i18n/ru/legal";
import { offline } from "#/i18n/ru/offline";
import { set } from "#/i18n/ru/set";
import { useOutbox } from "#/session/outbox";
import { useAuthStore, useCurrentMode } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Card } from "#/ui/kit/Card";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { QuorvelScanButton } from "#/ui/notices/QuorvelScanButton";
import { SupportRow } from "#/ui/notices/SupportRow";
import { GeoConsentSection } from "./GeoConsentSection";
import { ModeCard } from "./ModeCard";
import { ThemeCard } from "./ThemeCard";

const { home, logout, account_delete, version } = set;

export function SettingsHomeScreen() {
  const navigation = useNavigation();
  const mode = useCurrentMode();
  // `mode` may also be something other than observer or performer, so the two checks below are
  // independent: a mode that matches neither gets only the common cards and rows.
  const isObserver = mode === "observer";
  // An observer, too, may have unsent actions from another mode.
  const unsent = useOutbox(({ items }) => items.length);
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
        <Rows>
          <SupportRow testID="set-home-support" />
          {unsent > 0 && <OutboxRow count={unsent} />}
          {isObserver && (
            <Row
              icon="scroll-text"
              title={legal.legal_docs.title}
              onPress={() => navigation.navigate("LegalDocs")}
              testID="set-home-legal-docs"
            />
          )}
          {isObserver && (
            <Row
              icon="info"
              title={about.cta_label}
              onPress={() => navigation.navigate("AboutQuorvel")}
              testID="set-home-about"
            />
          )}
        </Rows>
        <Rows>
          <LogoutRow />
          <Row
            icon="trash-2"
            title={account_delete.entry}
            isDanger
            onPress={() => navigation.navigate("AccountDelete")}
            testID="set-home-account-delete"
          />
        </Rows>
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

/** Only for observers: the other modes have a profile screen that shows this. */
function UserCard() {
  const user = useAuthStore((state) => state.user);
  // The store can hold no user, and then the card is left out, so the name template is never
  // filled from a missing object.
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

function OutboxRow({ count }: { count: number }) {
  const navigation = useNavigation();
  // The selector calls the store's method and returns a boolean, so the row renders again for this
  // only when the answer flips, not when the number of conflicts goes from 1 to 2. `count` covers
  // all items, in conflict or not.
  const needsAttention = useOutbox(({ conflictedCount }) => conflictedCount() > 0);
  return (
    <Row
      icon="refresh-cw"
      title={`${offline.outbox.title} (${count})`}
      isDanger={needsAttention}
      onPress={() => navigation.navigate("Outbox")}
      testID="set-home-outbox"
    />
  );
}

function LogoutRow() {
  const { mutate, isPending } = useLogout();
  // Pressing the row only opens the dialog. The mutation starts from the destructive button alone,
  // and `isPending` then puts the row into its loading state.
  const ask = () =>
    AppDialog.alert(logout.confirm_title, logout.confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: logout.confirm_yes, style: "destructive", onPress: () => mutate() },
    ]);
  return (
    <Row
      icon="log-out"
      title={logout.button}
      isAction
      loading={isPending}
      onPress={ask}
      testID="set-home-logout"
    />
  );
}

function versionLine({ appVersion, appEnv }: typeof ENV): string {
  // Only these two environments get a suffix. `Partial` makes the lookup for any other `appEnv`
  // possibly undefined, which the filter below relies on.
  const environments: Partial<Record<string, string>> = {
    staging: version.env_staging,
    development: version.env_development,
  };
  const line = fill(version.label, { version: appVersion });
  // With "staging" both parts remain and are joined by " · ". With an environment that isn't in
  // the table the second part is undefined, `filter(Boolean)` drops it, and the line ends without
  // a stray separator.
  return [line, environments[appEnv]].filter(Boolean).join(" · ");
}

const styles = StyleSheet.create({
  user: { gap: 4 },
  version: { textAlign: "center" },
});
