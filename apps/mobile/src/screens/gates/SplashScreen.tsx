/*
 * Shows the application's name above a loading indicator, centred on the whole screen. It takes no
 * props and keeps no state, so whoever renders it decides how long it stays.
 */
import { StyleSheet, View } from "react-native";
import { appIdentity } from "#/base/appIdentity";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { useTheme } from "#/ui/theme";

export function SplashScreen() {
  const { colors } = useTheme();
  return (
    <View testID="splash" style={[styles.screen, { backgroundColor: colors.surface }]}>
      <Text role="heading" variant="hero" color="brandPrimary">
        {appIdentity.displayName}
      </Text>
      <LoadingIndicator />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center" },
});
