/*
 * Shows how the selfie check ended, in place of the capture screen, with one button that goes
 * back. The ending picks the icon, tone and texts from a table, and the layout around them stays
 * the same.
 */
import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { Button } from "#/ui/kit/Button";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { useGoBack } from "#/ui/kit/useGoBack";
import { NoticeState } from "#/ui/notices/NoticeState";
import type { Ending } from "./useSelfieCheck";

const texts = identity.selfie_check;

/**
 * The Record type makes the compiler demand an entry for each ending, so a new one can't be added
 * without its notice.
 */
const notices: Record<Ending, ComponentProps<typeof NoticeState>> = {
  submitted: { icon: "check-circle", title: texts.success_title, body: texts.success_body },
  queued: {
    icon: "shield-check",
    tone: "alert",
    title: texts.queued_title,
    body: texts.queued_body,
  },
  declined: {
    icon: "shield-check",
    tone: "alert",
    title: texts.gate_declined_title,
    body: texts.gate_declined_body,
  },
};

/** The selfie was sent, saved or declined. The result of the check comes as a notification. */
export function SelfieCheckDone({ ending }: { ending: Ending }) {
  const goBack = useGoBack();
  // This view is rendered without InnerScreen, so it adds the top inset itself to keep the header
  // clear of the status bar.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader title={texts.title} />
      <ScreenScroll
        bar={
          <Button
            label={texts.success_close}
            onPress={goBack}
            testID={
              ending === "declined"
                ? "ident-selfie-check-declined-close"
                : "ident-selfie-check-close"
            }
          />
        }
      >
        <NoticeState {...notices[ending]} />
      </ScreenScroll>
    </View>
  );
}

/**
 * Fills the height, so that the scrolling part has a bounded space.
 */
const styles = StyleSheet.create({ screen: { flex: 1 } });
