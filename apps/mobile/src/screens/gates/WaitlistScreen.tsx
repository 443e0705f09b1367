import { ScrollView, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { waitlist } from "../../i18n/ru/waitlist";
import { space } from "../../ui/metrics";
import { NoticeState } from "../../ui/notices/NoticeState";
import { LogoutButton } from "./LogoutButton";

const texts = waitlist;

export function WaitlistScreen() {
  const { top, bottom } = useSafeAreaInsets();
  return (
    // Large type on a small phone would push the only way out off the screen.
    <ScrollView
      testID="waitlist"
      contentContainerStyle={[
        styles.screen,
        { paddingTop: top, paddingBottom: bottom + space.screen },
      ]}
    >
      <NoticeState icon="clock" title={texts.title} body={texts.body} tone="neutral" />
      <LogoutButton label={texts.logout_btn} testID="waitlist-logout" />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {
    flexGrow: 1,
    justifyContent: "space-between",
    gap: space.block,
    paddingHorizontal: space.screen,
  },
});
