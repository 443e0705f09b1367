import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ruStrings } from "../../i18n/ruStrings";
import { Button } from "../../ui/kit/Button";
import { space } from "../../ui/metrics";
import { NoticeState } from "../../ui/notices/NoticeState";
import { useAuthStore } from "../session";

const texts = ruStrings.waitlist;

export function WaitlistScreen() {
  const { top, bottom } = useSafeAreaInsets();
  const logout = useAuthStore((state) => state.logout);
  return (
    <View
      testID="waitlist"
      style={[styles.screen, { paddingTop: top, paddingBottom: bottom + space.screen }]}
    >
      <NoticeState icon="clock" title={texts.title} body={texts.body} tone="neutral" />
      <Button
        label={texts.logout_btn}
        variant="ghost"
        onPress={() => void logout()}
        testID="waitlist-logout"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: "space-between", paddingHorizontal: space.screen },
});
