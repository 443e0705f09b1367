import type { EventCode } from "@quorvel/contract/event-codes";
import { useEffect, useRef, useState } from "react";
import { Animated, PanResponder, Pressable, StyleSheet, View } from "react-native";
import { navigateToDeepLink } from "#/navigation/linking";
import { system } from "#/platform/system/system";
import { useAnnouncement } from "#/platform/window/announcement";
import { movement } from "#/platform/window/motion";
import { mapEventCodeToDeepLink } from "#/push/eventLinks";
import { type BannerNotification, notificationBanner } from "#/push/notificationBanner";
import { useAuthStore } from "#/session/session";
import { Text } from "#/ui/kit/Text";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { useTakesTaps } from "#/ui/kit/useTakesTaps";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const SHOW_MS = 4_000;
const SLIDE_IN_MS = 220;
const SLIDE_OUT_MS = 180;
const HIDDEN_AT = -300;
/** A longer movement of the finger, in points, is a pull and not a tap. */
const PULL = 6;
/** The banner closes when the user lets go of it at least this far above its place. */
const SWIPE = 20;

/** Slides in over the screen, and out again after some seconds or when it is swiped up. */
export function Banner({ notification }: { notification: BannerNotification }) {
  const { colors } = useTheme();
  const isNarrow = useIsNarrow();
  const { title, body } = notification;
  const [leaving, setLeaving] = useState(false);
  const [offset] = useState(() => new Animated.Value(HIDDEN_AT));
  // While it slides in, taps go through: the user may just be pressing the back button below it.
  const takesTaps = useTakesTaps(SLIDE_IN_MS) && !leaving;
  const wasPulled = useRef(false);
  const [drag] = useState(() =>
    followDrag(offset, {
      onPull: () => {
        wasPulled.current = true;
      },
      onAway: () => setLeaving(true),
    }),
  );

  useAnnouncement([title, body].filter(Boolean).join(". "));
  useEffect(() => signal(notification), [notification]);

  useEffect(() => {
    const slide = movement(offset, {
      toValue: leaving ? HIDDEN_AT : 0,
      duration: leaving ? SLIDE_OUT_MS : SLIDE_IN_MS,
    });
    // Also when a finger stops the movement early: the banner is closed anyway.
    slide.start(() => leaving && notificationBanner.dismissed());
    const timer = leaving ? undefined : setTimeout(setLeaving, SHOW_MS, true);
    return () => {
      clearTimeout(timer);
      slide.stop();
    };
  }, [leaving, offset]);

  const open = () => {
    // A browser also reports a click after a short pull.
    if (leaving || wasPulled.current) return;
    setLeaving(true);
    follow(notification);
  };

  return (
    <Animated.View
      {...drag.panHandlers}
      style={{ transform: [{ translateY: offset }], pointerEvents: takesTaps ? "auto" : "none" }}
    >
      <Pressable
        role="button"
        onPressIn={() => {
          wasPulled.current = false;
        }}
        onPress={open}
        style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
      >
        <View style={[styles.strip, { backgroundColor: colors.brandPrimary }]} />
        <Text variant="bodyStrong" numberOfLines={isNarrow ? 3 : 1}>
          {title}
        </Text>
        <Text variant="secondary" color="textSecondary" numberOfLines={2}>
          {body}
        </Text>
      </Pressable>
    </Animated.View>
  );
}

/** Lets the banner follow a finger upwards. When released, it closes or slides back. */
function followDrag(
  offset: Animated.Value,
  { onPull, onAway }: { onPull: () => void; onAway: () => void },
) {
  const slideBack = () => movement(offset, { toValue: 0, duration: SLIDE_OUT_MS }).start();
  return PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dy }) => dy < -PULL,
    onPanResponderGrant: onPull,
    onPanResponderMove: (_, { dy }) => offset.setValue(Math.min(0, dy)),
    onPanResponderRelease: (_, { dy }) => {
      // `dy` counts from where the pull began, which is `PULL` above the first touch.
      if (dy <= PULL - SWIPE) onAway();
      else slideBack();
    },
    onPanResponderTerminate: () => slideBack(),
  });
}

function follow({ eventCode, context }: BannerNotification): void {
  const mode = useAuthStore.getState().user?.defaultMode;
  const link = mapEventCodeToDeepLink({ ...context, eventCode }, mode);
  if (link !== null) navigateToDeepLink(link);
}

const URGENT_CODES: readonly string[] = [
  "selfie_check_requested",
  "selfie_check_retake_required",
  "selfie_check_failed",
] satisfies EventCode[];
const VIBRATION_MS = 400;

function signal({ eventCode, title }: BannerNotification): void {
  if (!URGENT_CODES.includes(eventCode)) return;
  try {
    system.vibrate(VIBRATION_MS);
  } catch (error) {
    console.warn("[banner] vibrate failed", eventCode, String(error));
  }
  try {
    system.longToast(title);
  } catch (error) {
    console.warn("[banner] toast failed", String(error));
  }
}

const styles = StyleSheet.create({
  card: {
    minHeight: size.header,
    justifyContent: "center",
    overflow: "hidden",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.card,
    paddingVertical: space.item,
    paddingHorizontal: space.card,
    boxShadow: "0 4px 16px rgba(0, 0, 0, 0.12)",
  },
  strip: { position: "absolute", left: 0, top: 0, bottom: 0, width: 4 },
});
