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
  /** A dash stands for what isn't known yet. */
  figures: readonly { value: string | number | undefined; label: string; color?: ColorToken }[];
  /** While it isn't known it keeps its place: what lies below must not slip from under a finger. */
  byCategory: readonly { category: string; count: number }[] | undefined;
  /** Said in place of it all when there is nothing to count. */
  emptyText: string | false;
};

/** What somebody's tasks add up to, and which kinds there were most of. */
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
