/*
 * Lays out one stop of the route as a card: progress and actions in the header, then the work, the
 * cargo and the contact, with a summary for the collapsed state. It passes `pointKey` to the parts
 * that edit the point, and `index` for titles, test ids and anchors. Whether the card is collapsed
 * is decided by the parent; a press in the header only reports back through `onToggle`. The
 * sections share no values through this card, since each reads the draft by itself.
 */
import type { ReactNode, Ref } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { laidOutApart } from "#/platform/window/apart";
import type { GeoPoint } from "#/ui/geo/distance";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { AnchorRef } from "../useAnchors";
import { PointActions } from "./PointActions";
import { PointCargo } from "./PointCargo";
import { PointContact } from "./PointContact";
import { PointProgress } from "./PointProgress";
import { PointSummary } from "./PointSummary";
import { PointWork } from "./PointWork";

type PointCardProps = {
  /**
   * Identifies the point however the route is reordered, whereas `index` changes with each move.
   */
  pointKey: string;
  /** From 0. */
  index: number;
  /**
   * Takes away the move-down button and makes the time window required.
   */
  isLast: boolean;
  isCollapsed: boolean;
  onToggle: (key: string) => void;
  /**
   * `start` is where the map should begin: the point's own location, else the task's place, or
   * null when neither is known.
   */
  onPick: (key: string, start: GeoPoint | null) => void;
  /**
   * Called with the new index, and only if the card was expanded when it was moved.
   */
  onMoved: (index: number) => void;
  /**
   * Gives a ref for a name. The names contain the index, so a card moved from index 2 to 1 is
   * found under `point-1-work` afterwards: an anchor stands for a position in the route, not for a
   * certain point.
   */
  anchor: AnchorRef;
  /** The first point's address. */
  addressFields: ReactNode;
};

/**
 * One stop of the route. Its values live in the draft: collapsing or moving the card keeps them.
 */
export function PointCard(props: PointCardProps) {
  const { pointKey, index, isLast, isCollapsed, onToggle, onPick, anchor, addressFields } = props;
  // A form of its own: to fill in a field, a browser looks through all fields of the same form.
  return (
    <View ref={anchor(`point-${index}-work`)} role="form" style={laidOutApart}>
      <CardWithHeader
        title={fill(create.route_point_title, { n: index + 1 })}
        titleAccessory={<PointProgress index={index} />}
        action={
          <PointActions
            pointKey={pointKey}
            index={index}
            isLast={isLast}
            isCollapsed={isCollapsed}
            onToggle={onToggle}
            onMoved={props.onMoved}
          />
        }
        collapsed={isCollapsed}
        summary={<PointSummary index={index} />}
        bodyStyle={styles.body}
      >
        <PointWork
          pointKey={pointKey}
          index={index}
          isLast={isLast}
          onPick={onPick}
          addressFields={addressFields}
        />
        <Group ref={anchor(`point-${index}-cargo`)} title={cargo_form.labels.cargo}>
          <PointCargo
            pointKey={pointKey}
            index={index}
            photosRef={anchor(`point-${index}-photos`)}
          />
        </Group>
        <Group ref={anchor(`point-${index}-contact`)} title={cargo_form.labels.contact}>
          <PointContact pointKey={pointKey} index={index} />
        </Group>
      </CardWithHeader>
    </View>
  );
}

type GroupProps = { ref: Ref<View>; title: string; children: ReactNode };

/**
 * `ref` is taken as an ordinary prop and put on the outer View, so an anchor leads to the dividing
 * line above the heading and not to the first field.
 */
function Group({ ref, title, children }: GroupProps) {
  const { colors } = useTheme();
  return (
    <View ref={ref} style={[styles.group, { borderTopColor: colors.border }]}>
      <Text role="heading" aria-level={3} variant="cardTitle">
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.block },
  group: {
    gap: space.block,
    paddingTop: space.block,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
