import { StyleSheet } from "react-native";
import { useCategoryNames } from "#/api/categories";
import { profile } from "#/i18n/ru/mode/customer/profile";
import { Card } from "#/ui/kit/Card";
import { Figures } from "#/ui/kit/Figures";
import { Section } from "#/ui/kit/Section";
import { Shares } from "#/ui/kit/Shares";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import type { ColorToken } from "#/ui/theme";

type Props = {
  /** Undefined while it isn't known: a dash stands for it. */
  figures: readonly { value: string | number | undefined; label: string; color?: ColorToken }[];
  /** Undefined while unknown. Its space is kept, so that nothing below moves under a finger. */
  byCategory: readonly { category: string; count: number }[] | undefined;
  /** Replaces the figures when there is nothing to count. */
  emptyText: string | false;
};

/** The totals of the user's tasks, and their most frequent categories. */
export function StatsCard({ figures, byCategory, emptyText }: Props) {
  const nameOf = useCategoryNames();
  const shares = byCategory
    ?.slice(0, 4)
    .map(({ category, count }) => ({ code: category, name: nameOf(category), count }));
  return (
    <Section title={profile.stats_title}>
      <Card style={styles.card}>
        {emptyText ? (
          <Text variant="secondary" color="textSecondary">
            {emptyText}
          </Text>
        ) : (
          <Figures
            figures={figures.map((figure) => ({ ...figure, value: String(figure.value ?? "—") }))}
          />
        )}
        {!emptyText && shares?.length !== 0 && (
          <>
            <Text variant="label" color="textSecondary">
              {profile.stats_by_category}
            </Text>
            <Shares shares={shares ?? []} />
          </>
        )}
      </Card>
    </Section>
  );
}

const styles = StyleSheet.create({ card: { gap: space.row } });
