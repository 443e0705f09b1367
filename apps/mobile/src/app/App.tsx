import { NavigationContainer } from "@react-navigation/native";
import { PersistQueryClientProvider } from "@tanstack/react-query-persist-client";
import { useEffect, useLayoutEffect } from "react";
import { StatusBar, StyleSheet } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { queryClient } from "../api/queryClient";
import { configureBackgroundFetch } from "../offline/backgroundSync";
import { persistOptions } from "../offline/queryPersist";
import { onBrowserBack } from "../platform/browserBack";
import { GestureRoot } from "../platform/gestureRoot";
import { KeyboardProvider } from "../platform/keyboard";
import { system } from "../platform/system";
import { windowMetrics } from "../platform/windowMetrics";
import { initPushProvider } from "../push/start";
import { UserEventsProvider } from "../realtime/UserEventsProvider";
import { AppDialogHost } from "../ui/dialog/AppDialogHost";
import { AuthProvider } from "./AuthProvider";
import { AppOutdatedGate } from "./gates/AppOutdatedGate";
import { ErrorBoundary } from "./gates/ErrorBoundary";
import { InAppNotificationBanner } from "./InAppNotificationBanner";
import { goBack, navigationRef, startLinks } from "./linking";
import { useNavigationTheme } from "./navigationTheme";
import { RootNavigator } from "./RootNavigator";
import { setNavigationBarColor, setWindowBackgroundColor } from "./systemBars";
import { useTheme } from "./theme";

export function App() {
  const { scheme } = useTheme();
  useEffect(startLinks, []);
  useEffect(() => onBrowserBack(goBack), []);
  useSystemColours();
  useEffect(() => {
    configureBackgroundFetch();
    void initPushProvider();
  }, []);

  return (
    <GestureRoot style={styles.screen}>
      {system.os === "android" && (
        <StatusBar barStyle={scheme === "dark" ? "light-content" : "dark-content"} />
      )}
      <SafeAreaProvider initialMetrics={windowMetrics}>
        <KeyboardProvider>
          <AppOutdatedGate>
            <PersistQueryClientProvider client={queryClient} persistOptions={persistOptions}>
              <AuthProvider>
                <UserEventsProvider>
                  <Navigation />
                  <InAppNotificationBanner />
                </UserEventsProvider>
              </AuthProvider>
            </PersistQueryClientProvider>
          </AppOutdatedGate>
        </KeyboardProvider>
        <AppDialogHost />
      </SafeAreaProvider>
    </GestureRoot>
  );
}

function Navigation() {
  const theme = useNavigationTheme();
  return (
    <NavigationContainer ref={navigationRef} theme={theme} documentTitle={{ enabled: false }}>
      <ErrorBoundary>
        <RootNavigator />
      </ErrorBoundary>
    </NavigationContainer>
  );
}

function useSystemColours(): void {
  const { scheme, colors } = useTheme();
  // A sheet that is open from the start colours the bar after this.
  useLayoutEffect(() => {
    setNavigationBarColor(colors.surface, scheme === "light");
    setWindowBackgroundColor(colors.surface);
  }, [scheme, colors.surface]);
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
