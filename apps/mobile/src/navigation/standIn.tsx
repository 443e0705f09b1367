import { useNavigation } from "@react-navigation/native";
import type { ComponentType, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { set } from "../i18n/ru/set";
import { OfflineStatusBanner } from "../offline/OfflineStatusBanner";
import { Button } from "../ui/kit/Button";
import { ScreenHeader } from "../ui/kit/ScreenHeader";
import { useGoBack } from "../ui/kit/useGoBack";
import { space } from "../ui/metrics";

/** Holds the place of a screen that isn't built yet. */
export const standIn = (title = ""): ComponentType => StandIn.bind(null, { title });

/** The same for the screen from which the settings are reached. */
export const homeStandIn = (title: string): ComponentType => HomeStandIn.bind(null, { title });

function StandIn({ title, children }: { title: string; children?: ReactNode }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader title={title} onBack={navigation.canGoBack() ? goBack : undefined} />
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
          label={set.home.title}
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
  content: { gap: space.row, padding: space.screen },
});
