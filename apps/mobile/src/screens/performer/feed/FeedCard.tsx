/*
 * Draws one task as a card that opens the task at a tap. Most of the work is layout: the window's
 * width and the length of the net sum decide whether the tags stand above the facts or among them,
 * and whether the sum stands beside the facts or below. A line about tax is added for a customer
 * who isn't an individual, and it depends on the performer's own tax kind.
 */
import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import type { CustomerPartyKind } from "@quorvel/contract/shared";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { usePerformerIpState } from "#/api/performer";
import { fill } from "#/i18n/fill";
import { formatAboutPrice, formatPrice, formatRub } from "#/i18n/money";
import { feed } from "#/i18n/ru/mode/performer/feed";
import { CargoTitleBadges } from "#/screens/shared/task/CargoTitleBadges";
import { Card } from "#/ui/kit/Card";
import { CardTitle } from "#/ui/kit/CardTitle";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import { NetAmount } from "../cards/NetAmount";
import { businessCustomerTaxHint } from "../cards/priceHints";
import { type DistanceOrigin, hourlyText, placeText, scheduleText } from "./cardTexts";

type Props = {
  /**
   * `memo` compares props by identity, so a changed task has to come as a new object. One that was
   * altered in place would leave the old card on the screen.
   */
  item: TasksFeedItem;
  distanceOrigin: DistanceOrigin;
  onOpen: (taskId: string) => void;
};

/** One task of the feed. `item` stays the same object while nothing in it changes. */
export const FeedCard = memo(function FeedCard({ item, distanceOrigin, onOpen }: Props) {
  const hours = hourlyText(item);
  // Below this width the sum goes under the facts; otherwise it shares a row with them and the
  // facts take what is left.
  const isNarrow = useIsNarrow(BESIDE);
  // Asked without a width, this answers for large type: the price then leaves the title's row and
  // gets a line of its own.
  const hasLargeType = useIsNarrow();
  const tags = tagsOf(item);
  // Formatted up here because the length of the text, not the amount, decides where a lone tag
  // goes.
  const net = formatAboutPrice(item.performerNetKop);
  // The limit moves with the sum: one of 9 characters keeps it at 360, one of 11 raises it to 360
  // + 14 × 2 = 388, and a shorter one lowers it.
  const isTagTooWide = useIsNarrow(BESIDE + CHARACTER * (net.length - SHORT_SUM.length));
  // Two or more tags go above whatever the width is. A single tag does so only when it would
  // squeeze the sum, and without tags no empty row is drawn.
  const areTagsAbove = tags.length > 1 || (tags.length === 1 && isTagTooWide);
  // An hourly rate takes precedence over the whole price. A rate of null or 0 falls through to the
  // gross price.
  const price = (
    <Text variant="secondary" color="textSecondary" maxFontSizeMultiplier={1.3}>
      {item.hourlyRateKop
        ? fill(feed.card_rate, { rate: formatRub(item.hourlyRateKop) })
        : formatPrice(item.priceGrossKop)}
    </Text>
  );
  return (
    <Touchable onPress={() => onOpen(item.id)} testID="perf-feed-card">
      <Card style={styles.whole}>
        <View style={styles.head}>
          <CategoryPin
            category={item.category}
            subcategoryCode={item.subcategoryId}
            variant="flat"
          />
          <CardTitle lines={3} style={styles.title}>
            {item.title}
          </CardTitle>
          {!hasLargeType && price}
        </View>
        {/* In large type the title needs the whole line. */}
        {hasLargeType && price}
        {item.customerPartyKind && item.customerPartyKind !== "individual" && (
          <BusinessCustomer kind={item.customerPartyKind} />
        )}
        {hours && <Text variant="label">{hours}</Text>}
        {areTagsAbove && <View style={styles.tags}>{tags}</View>}
        <View style={isNarrow ? styles.below : styles.beside}>
          <View style={[styles.facts, !isNarrow && styles.filling]}>
            {!areTagsAbove && tags}
            <Text variant="label">
              {`${placeText(item, distanceOrigin)}\n${scheduleText(item)}`}
            </Text>
            <CargoTitleBadges
              category={item.category}
              subcategoryId={item.subcategoryId}
              titles={item.cargoTitles}
            />
          </View>
          <NetAmount label={feed.card_net_label} amount={net} stacked={!isNarrow} />
        </View>
      </Card>
    </Touchable>
  );
});

/** The width of a window in which a tag and a short sum fit side by side. */
const BESIDE = 360;
/**
 * Never shown: only its length of 9 characters counts, as the measure for which `BESIDE` holds.
 * Change the two together.
 */
const SHORT_SUM = "≈ 4 320 ₽";
/** How much wider each further character makes the sum. */
const CHARACTER = 14;

/**
 * A component of its own, so that the tax kind is read only for cards that show this line. Until
 * it is read, `taxKind` is undefined and the hint leaves out the rate: for "org" it names just the
 * organization, and gains the 6 % once "npd" is known.
 */
function BusinessCustomer({ kind }: { kind: CustomerPartyKind }) {
  const taxKind = usePerformerIpState().data?.taxKind;
  return (
    <Text variant="label" color="textSecondary">
      {businessCustomerTaxHint(kind, taxKind)}
    </Text>
  );
}

/**
 * Conditions that don't hold leave `false` in the array, and the filter drops them. This matters
 * because the card counts the tags by `length`. The keys are needed since the array is rendered
 * directly.
 */
const tagsOf = ({ isUrgent, requiresCompletionPhoto, hasMeetingPoint }: TasksFeedItem) =>
  [
    isUrgent && <Tag key="urgent" icon="flame" text={feed.card_urgent_badge} tone="urgent" />,
    requiresCompletionPhoto && (
      <Tag key="photo" icon="camera" text={feed.card_photo_required} tone="neutral" />
    ),
    hasMeetingPoint && (
      <Tag key="meeting" icon="map-pin" text={feed.card_meeting_point_badge} tone="neutral" />
    ),
  ].filter(Boolean);

const styles = StyleSheet.create({
  whole: { gap: space.item, paddingVertical: space.row },
  head: { flexDirection: "row", alignItems: "center", gap: space.item },
  title: { flex: 1 },
  beside: { flexDirection: "row", alignItems: "flex-end", gap: space.item },
  below: { gap: space.item },
  facts: { gap: space.line },
  filling: { flex: 1 },
  tags: { flexDirection: "row", flexWrap: "wrap", gap: space.line },
});
