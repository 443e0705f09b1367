import { useNavigation } from "@react-navigation/native";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ruStrings } from "../../i18n/ruStrings";
import { OfflineStatusBanner } from "../../offline/OfflineStatusBanner";
import { Button } from "../../ui/kit/Button";
import { ScreenHeader } from "../../ui/kit/ScreenHeader";
import { space } from "../../ui/metrics";
import type { Route } from "./route";

/** Holds the place of a screen that isn't built yet. */
export const standIn = (title = "", options?: Route["options"]): Route => ({
  screen: <StandIn title={title} />,
  options,
});

/** The same for a mode's first screens, from which the settings are reached. */
export const homeStandIn = (title: string): Route => ({
  screen: <HomeStandIn title={title} />,
});

function StandIn({ title, children }: { title: string; children?: ReactNode }) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const isHome = children !== undefined;
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader
        title={title}
        onBack={isHome || !navigation.canGoBack() ? undefined : navigation.goBack}
      />
      {children}
    </View>
  );
}

function HomeStandIn({ title }: { title: string }) {
  const navigation = useNavigation();
  return (
    <StandIn title={title}>
      <OfflineStatusBanner />
      <View style={styles.content}>
        <Button
          label={ruStrings.set.home.title}
          variant="secondaryOutlined"
          onPress={() => navigation.navigate("Settings")}
          testID="home-settings"
        />
      </View>
    </StandIn>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: space.screen },
});
