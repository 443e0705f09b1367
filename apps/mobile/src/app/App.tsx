/*
 * Mounts the providers around the screens and starts what runs beside them: kept queries, links,
 * background fetch and push. A component can use just the providers above it, so the nesting
 * matters: the session and the user events lie inside the query client. The banner lies beside the
 * navigation container, not in it, and navigates through the linking module, which also owns
 * `navigationRef`. The dialog host stands outside the outdated gate, so it is mounted whatever
 * that gate shows.
 */
import { NavigationContainer } from "@react-navigation/native";
import { QueryClientProvider } from "@tanstack/react-query";
import { useEffect, useLayoutEffect } from "react";
import { StatusBar, StyleSheet } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { queryClient } from "#/api/request/queryClient";
import { goBack, navigationRef, openDeepLink, startLinks } from "#/navigation/linking";
import { configureBackgroundFetch } from "#/offline/backgroundSync";
import { system } from "#/platform/system/system";
import { onBrowserBack } from "#/platform/window/browserBack";
import { GestureRoot } from "#/platform/window/gestureRoot";
import { KeyboardProvider } from "#/platform/window/keyboard";
import { windowMetrics } from "#/platform/window/windowMetrics";
import { initPushProvider } from "#/push/start";
import { refreshAfterNotification } from "#/realtime/handleUserEvent";
import { UserEventsProvider } from "#/realtime/UserEventsProvider";
import { AppOutdatedGate } from "#/screens/gates/AppOutdatedGate";
import { ErrorBoundary } from "#/screens/gates/ErrorBoundary";
import { discardPickedDocuments } from "#/session/pickedDocument";
import { keepQueries } from "#/session/queryPersist";
import { AppDialogHost } from "#/ui/dialog/AppDialogHost";
import { setNavigationBarColor, setWindowBackgroundColor } from "#/ui/systemBars";
import { useTheme } from "#/ui/theme";
import { AuthProvider } from "./AuthProvider";
import { InAppNotificationBanner } from "./InAppNotificationBanner";
import { useNavigationTheme } from "./navigationTheme";
import { RootNavigator } from "./RootNavigator";

export function App() {
  const { scheme } = useTheme();
  // The arrow hands the result of `keepQueries` to React as the effect's clean-up, and the empty
  // list keeps it to one start per mount.
  useEffect(() => keepQueries(queryClient), []);
  useEffect(startLinks, []);
  // Personal documents may have been left there if the system ended the application.
  useEffect(discardPickedDocuments, []);
  useEffect(() => onBrowserBack(goBack), []);
  useSystemColours();
  useEffect(() => {
    configureBackgroundFetch();
    void initPushProvider({
      openLink: openDeepLink,
      // This has to be the client given to `QueryClientProvider` below, or the refresh would not
      // reach the data that the screens read.
      onOpened: (data) => refreshAfterNotification(queryClient, data),
    });
  }, []);

  return (
    <GestureRoot style={styles.screen}>
      {system.os === "android" && (
        <StatusBar barStyle={scheme === "dark" ? "light-content" : "dark-content"} />
      )}
      <SafeAreaProvider initialMetrics={windowMetrics}>
        <KeyboardProvider>
          <AppOutdatedGate>
            <QueryClientProvider client={queryClient}>
              <AuthProvider>
                <UserEventsProvider>
                  <Navigation />
                  <InAppNotificationBanner />
                </UserEventsProvider>
              </AuthProvider>
            </QueryClientProvider>
          </AppOutdatedGate>
        </KeyboardProvider>
        <AppDialogHost />
      </SafeAreaProvider>
    </GestureRoot>
  );
}

/**
 * The error boundary is inside the container, so a screen that throws takes down neither
 * `navigationRef` nor the banner.
 */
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
  // A layout effect, so that a sheet that is open from the start can colour the bar after this.
  useLayoutEffect(() => {
    // Runs again only when the scheme or the surface colour changes, so other renders of `App`
    // leave alone a colour that a sheet has set since.
    setNavigationBarColor(colors.surface, scheme === "light");
    setWindowBackgroundColor(colors.surface);
  }, [scheme, colors.surface]);
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
