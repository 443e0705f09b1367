/*
 * Draws one request of the store and sees it through from the fade-in to the choice. Buttons,
 * backdrop, back key and the store's departures all end in the `close` of `useClosing`, which
 * heeds the first call, starts the fade and later has the store finish the request. Only then does
 * the chosen action run. The closing state never goes back, so each request needs a freshly
 * mounted component, which the host's `key` provides.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useFocusScope } from "#/platform/window/focusScope";
import { ModalLayer } from "#/platform/window/modalLayer";
import { movement } from "#/platform/window/motion";
import { Backdrop } from "../kit/Backdrop";
import { Button } from "../kit/Button";
import { Text } from "../kit/Text";
import { useTakesTaps } from "../kit/useTakesTaps";
import { radius, size, space } from "../metrics";
import { useTheme } from "../theme";
import { buttonsAreStacked, dialogButtonVariant, isWideLabel } from "./buttons";
import { type AppDialogRequest, dialogStore } from "./dialogStore";

/**
 * Has to stay below `closingMs`: of its 350 ms the fade takes 180, and the other 170 pass with the
 * dialog invisible but still mounted.
 */
const fadeMs = 180;
/** From the choice to the next dialog: the fade, and a moment without any dialog. */
const closingMs = 350;

export function Dialog({ request }: { request: AppDialogRequest }) {
  const { title, message, buttons } = request;
  const { colors } = useTheme();
  const { width, fontScale } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const [closing, close] = useClosing(request);
  const opacity = useFade(!closing);
  const takesTaps = useTakesTaps();
  const card = useRef<View>(null);
  useFocusScope(card);

  // Undefined where the user must choose; the back key and a departure then do nothing.
  const dismiss = wayOut(request, close);
  const onDeparture = useEffectEvent(() => dismiss?.());
  // Subscribes once per dialog, while the effect event still calls the `dismiss` of the latest
  // render. What `onDeparture` returns serves as the effect's cleanup. Waiting requests aren't
  // mounted, so a departure doesn't reach them.
  useEffect(() => dialogStore.onDeparture(() => onDeparture()), []);
  // Two buttons in a window 360 wide at font scale 1.2 share a row, unless a label has a word of
  // 15 letters or more.
  const stacked = buttonsAreStacked(buttons.length, width, fontScale) || buttons.some(isWideLabel);
  return (
    <ModalLayer onBack={() => dismiss?.()}>
      <Animated.View style={[styles.whole, { opacity }]}>
        <Backdrop label="Закрыть диалог" onPress={dismiss} />
        <View
          style={[styles.room, { paddingTop: top + 24, paddingBottom: bottom + 24 }]}
          pointerEvents="box-none"
        >
          <View
            ref={card}
            role="dialog"
            aria-modal
            aria-label={title}
            style={[styles.card, { backgroundColor: colors.card }]}
          >
            <ScrollView
              bounces={false}
              overScrollMode="never"
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.content}
            >
              <Text role="heading" variant="heading">
                {title}
              </Text>
              {message ? (
                <Text color="textSecondary" style={styles.message}>
                  {message}
                </Text>
              ) : null}
              <View
                pointerEvents={takesTaps ? "auto" : "none"}
                style={[styles.buttons, !stacked && styles.row]}
              >
                {buttons.map((button, at) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a dialog's buttons never change.
                  <View key={at} style={!stacked && styles.share}>
                    <Button
                      label={button.text ?? "OK"}
                      variant={dialogButtonVariant(button, buttons)}
                      disabled={closing}
                      fill={!stacked}
                      onPress={() => close(button.onPress)}
                    />
                  </View>
                ))}
              </View>
            </ScrollView>
          </View>
        </View>
      </Animated.View>
    </ModalLayer>
  );
}

/**
 * Closes the dialog without a choice, as the back key, Escape and a tap beside it do. Undefined
 * where the user has to choose.
 */
function wayOut({ buttons, options }: AppDialogRequest, close: (action?: () => void) => void) {
  const cancel = buttons.find(({ style }) => style === "cancel");
  // Comes before the cancel button: with `cancelable: true` a dismissal runs `onDismiss`, and the
  // cancel button's own action doesn't run.
  if (options?.cancelable) return () => close(options.onDismiss);
  // Without `cancelable` a cancel button is enough to allow a dismissal, which then counts as
  // pressing it. An explicit `false` forbids it even so, and a dialog with a lone OK has no way
  // out but that button.
  return cancel && options?.cancelable !== false ? () => close(cancel.onPress) : undefined;
}

/** The first choice closes the dialog; its action runs once the dialog is gone. */
function useClosing(request: AppDialogRequest) {
  const [closing, setClosing] = useState(false);
  // A ref changes at once, while `closing` disables the buttons only with the next render. Two
  // taps before that render would otherwise both count.
  const chosen = useRef(false);
  const close = (action?: () => void) => {
    if (chosen.current) return;
    chosen.current = true;
    setClosing(true);
    // The timer isn't cleared on unmounting, so the request is finished and the action runs even
    // if the dialog goes earlier.
    setTimeout(() => {
      // Finishing comes before the action, so a dialog that the action raises opens at once if
      // none waits, or else joins the end of the queue.
      dialogStore.finish(request);
      // The closing dialog gives the focus back first; the action may then move it elsewhere.
      if (action) setTimeout(action);
    }, closingMs);
  };
  return [closing, close] as const;
}

function useFade(visible: boolean): Animated.Value {
  // One value for the dialog's whole life. It starts at 0, so the first effect fades the dialog
  // in.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = movement(opacity, { toValue: visible ? 1 : 0, duration: fadeMs });
    fade.start();
    // A choice during the fade-in stops that animation before the fade-out starts on the same
    // value.
    return () => fade.stop();
  }, [opacity, visible]);
  return opacity;
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  room: { flex: 1, justifyContent: "center", alignItems: "center", paddingHorizontal: 24 },
  card: {
    width: "100%",
    maxWidth: size.column,
    flexShrink: 1,
    borderRadius: radius.sheet,
    overflow: "hidden",
    outlineStyle: "solid",
    outlineWidth: 0,
  },
  content: { padding: space.screen },
  message: { marginTop: space.item },
  buttons: { marginTop: space.screen, gap: space.item },
  row: { flexDirection: "row" },
  share: { flex: 1 },
});
