/*
 * Shows the waitlist's texts in a `GateScreen`, with signing out as the only button.
 */
import { waitlist as texts } from "#/i18n/ru/waitlist";
import { GateScreen } from "./GateScreen";
import { LogoutButton } from "./LogoutButton";

export function WaitlistScreen() {
  return (
    <GateScreen icon="clock" title={texts.title} text={texts.body} testID="waitlist">
      <LogoutButton label={texts.logout_btn} testID="waitlist-logout" />
    </GateScreen>
  );
}
