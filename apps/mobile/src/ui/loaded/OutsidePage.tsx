/*
 * Shows a web page under a spinner until the page reports that it has loaded, or an error text
 * with a retry button once it reports a failure. The state goes from "loading" to "shown" or
 * "failed", and a retry brings it back to "loading" with a new attempt number. The page has to be
 * mounted while the spinner still covers it, because its own callbacks end the loading.
 */
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { common } from "#/i18n/ru/common";
import { WebPage } from "#/platform/web/webPage";
import type { WebPageProps } from "#/platform/web/webPage.types";
import { KeyboardFollower } from "#/platform/window/keyboard";
import { Button } from "../kit/Button";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { Text } from "../kit/Text";
import { space } from "../metrics";
import { useTheme } from "../theme";

type Props = Pick<WebPageProps, "address" | "mayLoad" | "testID"> & {
  loadingText: string;
  failedText: string;
  retryTestID?: string;
  /** More buttons, for when the page can't be loaded. */
  children?: ReactNode;
};

/** A web page of another service, with a spinner while it loads and a retry when that fails. */
export function OutsidePage(props: Props) {
  const { address, mayLoad, testID, loadingText, failedText, retryTestID, children } = props;
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // Serves as the WebPage's key: going from 1 to 2 makes React mount a new page instead of keeping
  // the old one.
  const [attempt, setAttempt] = useState(1);
  const [state, setState] = useState<"loading" | "shown" | "failed">("loading");
  const retry = () => {
    setAttempt(attempt + 1);
    setState("loading");
  };

  // This branch leaves out the WebPage, so a failed page is unmounted and can't report anything
  // behind the error text.
  if (state === "failed") {
    return (
      <View style={styles.failure}>
        <Text color="danger" role="alert" style={styles.centred}>
          {failedText}
        </Text>
        <Button label={common.retry} variant="secondary" onPress={retry} testID={retryTestID} />
        {children}
      </View>
    );
  }
  return (
    <KeyboardFollower
      // Keeps the page's own fields above the keyboard.
      layout={(keyboard) => {
        "worklet";
        // Takes the larger of the two, not their sum: with a bottom inset of 34, a keyboard of 300
        // gives a padding of 300, and a closed one, at 0, gives 34.
        return { paddingBottom: Math.max(keyboard, bottom) };
      }}
      style={styles.page}
    >
      <WebPage
        key={attempt}
        address={address}
        mayLoad={mayLoad}
        onLoaded={() => setState("shown")}
        onFailed={() => setState("failed")}
        style={styles.page}
        testID={testID}
      />
      {state === "loading" && (
        <View style={[styles.loading, { backgroundColor: colors.surface }]}>
          <LoadingIndicator size="large" />
          <Text color="textSecondary" style={styles.centred}>
            {loadingText}
          </Text>
        </View>
      )}
    </KeyboardFollower>
  );
}

/**
 * The loading layer is laid over the page absolutely, so the page has its full size from the start
 * and doesn't jump when the layer goes.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: {
    ...StyleSheet.absoluteFill,
    justifyContent: "center",
    padding: 2 * space.screen,
  },
  failure: { flex: 1, justifyContent: "center", padding: 2 * space.screen, gap: space.block },
  centred: { textAlign: "center" },
});
