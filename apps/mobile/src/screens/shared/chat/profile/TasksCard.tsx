import type { PublicProfileResponse } from "@quorvel/contract/public-profile";
import { StyleSheet, View } from "react-native";
import { useCategoryNames } from "#/api/categories";
import { fill } from "#/i18n/fill";
import { counterparty as texts } from "#/i18n/ru/counterparty";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { categoryStyle } from "#/ui/map/categoryStyle";
import { radius, space } from "#/ui/metrics";

export function TasksCard({ profile }: { profile: PublicProfileResponse }) {
  const { completedCount, byCategory } = profile;
  const nameOf = useCategoryNames();
  if (completedCount === 0) {
    return (
      <CardWithHeader title={texts.tasks_title}>
        <Text>{texts.tasks_empty}</Text>
      </CardWithHeader>
    );
  }
  return (
    <CardWithHeader title={texts.tasks_title} bodyStyle={styles.body}>
      <Text>{fill(texts.tasks_total, { count: completedCount })}</Text>
      <View style={styles.chips}>
        {byCategory.map(({ category, count }) => {
          const { bg, fg } = categoryStyle(category);
          return (
            <View key={category} style={[styles.chip, { backgroundColor: bg }]}>
              <CategoryPin category={category} variant="glyph" size={16} />
              <Text variant="label" style={[styles.name, { color: fg }]}>
                {nameOf(category)}
              </Text>
              <Text variant="badge" style={{ color: fg }}>
                {count}
              </Text>
            </View>
          );
        })}
      </View>
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.row },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.line,
    paddingHorizontal: space.row,
    paddingVertical: space.line,
    borderRadius: radius.full,
  },
  name: { flexShrink: 1 },
});
