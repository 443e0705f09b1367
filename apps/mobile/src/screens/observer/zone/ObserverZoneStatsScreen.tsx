import type { ObserverZoneStatsResponse } from "@quorvel/contract/observer";
import { type ComponentProps, useState } from "react";
import { StyleSheet } from "react-native";
import { useObserverZoneStats, useObserverZones } from "#/api/observer";
import { fill } from "#/i18n/fill";
import { formatInteger } from "#/i18n/money";
import { observer } from "#/i18n/ru/mode/observer";
import { useParams } from "#/navigation/useParams";
import { Card } from "#/ui/kit/Card";
import { Figures } from "#/ui/kit/Figures";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { Text } from "#/ui/kit/Text";
import { Loaded } from "#/ui/loaded/Loaded";
import { NotLoaded } from "#/ui/loaded/NotLoaded";
import { useNow } from "#/ui/useNow";
import { ZoneChips } from "../ZoneChips";
import { formatNullableInt, formatNullableMoney, formatRelativeWhen } from "./figures";

const { stats: texts } = observer;

/** How much goes on in a zone, and what it pays. */
export function ObserverZoneStatsScreen() {
  const params = useParams("ZoneStats");
  const [chosenCode, setChosenCode] = useState(params?.zoneCode);
  const directory = useObserverZones();
  const zones = directory.data?.zones ?? [];
  const zone = zones.find(({ code }) => code === chosenCode) ?? zones[0];
  // A link names its zone before the list of zones is loaded.
  const code = zone?.code ?? chosenCode ?? "";
  const stats = useObserverZoneStats(code);
  return (
    <InnerScreen title={texts.title} backTestID="obs-stats-back">
      <ZoneChips
        zones={zones}
        selectedCode={code}
        onChange={setChosenCode}
        testPrefix="obs-stats-zone"
      />
      {code !== "" ? (
        <Loaded query={stats} failedText={texts.load_failed}>
          {(figures) => <Stats {...figures} />}
        </Loaded>
      ) : (
        !directory.data && <NotLoaded query={directory} failedText={texts.load_failed} />
      )}
    </InnerScreen>
  );
}

function Stats(stats: ObserverZoneStatsResponse) {
  const now = useNow(60_000);
  const count = (value: number | null) => formatNullableInt(value, texts.hidden_label);
  const price = formatNullableMoney(stats.averagePricePerTaskKop, texts.hidden_label);
  return (
    <ScreenScroll>
      <Pair
        title={texts.section_today}
        figures={[
          { label: texts.published_today, value: count(stats.publishedToday) },
          { label: texts.completed_today, value: count(stats.completedToday) },
        ]}
      />
      <Pair
        title={texts.section_week}
        figures={[
          { label: texts.published_week, value: count(stats.publishedThisWeek) },
          { label: texts.completed_week, value: count(stats.completedThisWeek) },
        ]}
      />
      <Pair
        title={texts.section_market}
        figures={[
          { label: texts.average_price, value: price, color: "payoutText" },
          { label: texts.active_performers, value: formatInteger(stats.activePerformersCount) },
        ]}
      />
      <Text variant="small" color="textTertiary" style={styles.centred}>
        {fill(texts.cached_at, { when: formatRelativeWhen(stats.cachedAt, now) })}
      </Text>
    </ScreenScroll>
  );
}

const Pair = ({ title, figures }: { title: string } & ComponentProps<typeof Figures>) => (
  <Section title={title}>
    <Card>
      <Figures figures={figures} />
    </Card>
  </Section>
);

const styles = StyleSheet.create({ centred: { textAlign: "center" } });
