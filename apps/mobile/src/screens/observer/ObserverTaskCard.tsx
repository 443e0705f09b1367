/*
 * Draws a task's facts and price with two buttons that change the observer's mode. The buttons
 * don't act on the task: they pass only the name of a mode to `switchMode`, and the progress of
 * that switch comes back through `modeSwitch`. `TaskLine` is exported because the rows of
 * `ObserverList` show the same facts without the rest of the card.
 */
import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { StyleSheet, View } from "react-native";
import { formatPrice } from "#/i18n/money";
import { observer } from "#/i18n/ru/mode/observer";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { StatusChip } from "./StatusChip";
import { formatWhen } from "./taskTexts";
import type { useObserverModeSwitch } from "./useObserverModeSwitch";

const { feed } = observer;

type Props = {
  task: ObserverFeedTask;
  categoryName: string;
  /**
   * The caller's result of the hook, not one made here. Other buttons given the same object, such
   * as those of `BottomConvertBar`, are then disabled together with these.
   */
  modeSwitch: ReturnType<typeof useObserverModeSwitch>;
  /** Cuts a long title, so that the map above keeps its room. */
  titleLines?: number;
  /**
   * Without it the card has no close button.
   */
  onClose?: () => void;
  /**
   * Begins the test ids of the card's buttons: "a" gives "a-close", "a-cta-performer" and
   * "a-cta-customer".
   */
  testPrefix: string;
};

/** A task on or below a map: what it is, what it pays, and buttons to take part. */
export function ObserverTaskCard(props: Props) {
  // When `titleLines` is left out, the title takes as many lines as it needs.
  const { task, categoryName, modeSwitch, titleLines, onClose, testPrefix } = props;
  // `busy` disables both buttons, so a second switch can't be started from here during the first.
  // `next` is compared with each button's mode, so the loading state appears only on the one being
  // switched to.
  const { switchMode, busy, next } = modeSwitch;
  const { colors } = useTheme();
  const isNarrow = useIsNarrow();
  // Changes only the label. For a task in progress or completed the button speaks of earning
  // rather than of taking this task, yet the press does the same in either case.
  const isFree = task.displayStatus === "available";
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <View style={styles.head}>
        {/* With large type there is no room for the pin beside the title. */}
        {!isNarrow && (
          <CategoryPin
            category={task.categoryCode}
            subcategoryCode={task.subcategoryCode}
            variant="flat"
            size={40}
          />
        )}
        <View style={styles.words}>
          <Text role="heading" variant="cardTitle" numberOfLines={titleLines}>
            {task.title}
          </Text>
          <TaskLine task={task} categoryName={categoryName} />
        </View>
        {onClose && (
          <Touchable
            aria-label="Закрыть"
            hitSlop={10}
            onPress={onClose}
            testID={`${testPrefix}-close`}
          >
            <Icon name="x" size={24} color={colors.textSecondary} />
          </Touchable>
        )}
      </View>
      <View style={styles.offer}>
        <View style={styles.price}>
          <Text variant="label" color="textSecondary">
            {feed.price_label}
          </Text>
          <Text variant="title" color="payoutText">
            {formatPrice(task.priceTotalKop)}
          </Text>
        </View>
        <View style={styles.take}>
          <Button
            label={isFree ? feed.preview_take : feed.preview_earn}
            disabled={busy}
            loading={next === "performer"}
            onPress={() => switchMode("performer")}
            testID={`${testPrefix}-cta-performer`}
          />
        </View>
      </View>
      <View style={styles.publish}>
        <Button
          label={feed.preview_publish}
          variant="plain"
          disabled={busy}
          loading={next === "customer"}
          onPress={() => switchMode("customer")}
          testID={`${testPrefix}-cta-customer`}
        />
      </View>
    </View>
  );
}

/**
 * Joins the words of a text with no-break spaces: "a b c" can no longer be broken over two lines.
 * In `TaskLine` only the time goes through this, so a long line breaks inside the category's name
 * or beside the dot, never in the middle of the time.
 */
const inOnePiece = (text: string) => text.replaceAll(" ", "\u00A0");

/** A task's state, its kind of work and its time. */
export const TaskLine = ({ task, categoryName }: Pick<Props, "task" | "categoryName">) => (
  <View style={styles.line}>
    <StatusChip status={task.displayStatus} />
    <Text variant="small" color="textSecondary" style={styles.kind}>
      {`${categoryName} · ${inOnePiece(formatWhen(task.scheduledAt))}`}
    </Text>
  </View>
);

/**
 * In `offer` the button needs at least 190 points. If that doesn't fit beside the price, it wraps
 * to a line of its own and grows to fill it, while `maxWidth` keeps it inside a card narrower than
 * that.
 */
const styles = StyleSheet.create({
  card: {
    gap: space.row,
    padding: space.card,
    borderRadius: radius.sheet,
    borderWidth: StyleSheet.hairlineWidth,
  },
  head: { flexDirection: "row", gap: space.row },
  words: { flex: 1, gap: 4 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 6, rowGap: 4 },
  kind: { flexShrink: 1 },
  offer: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.row },
  price: { flexGrow: 1 },
  take: { flexGrow: 1, minWidth: 190, maxWidth: "100%" },
  // The button's own height would leave its text further from the card's edge than the rest.
  publish: { marginVertical: -space.item },
});
