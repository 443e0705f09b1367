import { useMutation, useQueryClient } from "@tanstack/react-query";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useUpdateSettings } from "#/api/account";
import { taskFeedRoot } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import { useAuthStore } from "#/session/session";
import { FilterChips } from "#/ui/kit/FilterChips";
import { Row } from "#/ui/kit/Row";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { DEFAULT_SEARCH_RADIUS_M, formatRadiusKm, searchRadiusOptions } from "../searchRadius";

/** How far around them a performer looks for tasks. */
export function SearchRadiusSection() {
  const radius = useAuthStore(({ user }) => user?.searchRadiusM ?? DEFAULT_SEARCH_RADIUS_M);
  const { save, latest, isPending, isError } = useSaveRadius();
  const { colors } = useTheme();
  const choose = (key: string) => {
    const metres = Number(key);
    // An earlier choice may still be on its way to the server.
    if (metres !== (isPending ? latest : radius)) save(metres);
  };
  return (
    <View style={styles.section}>
      <Row
        icon="radar"
        title={texts.search_radius_label}
        mark={
          <View style={styles.value}>
            {isPending && <ActivityIndicator size="small" color={colors.brandPrimary} />}
            <Text variant="heading" testID="perf-profile-radius-value">
              {formatRadiusKm(radius)}
            </Text>
          </View>
        }
      />
      <FilterChips
        options={searchRadiusOptions(radius)}
        value={String(radius)}
        onChange={choose}
        testPrefix="perf-profile-radius"
        edgePadding={space.card}
        quiet
        even
      />
      <Text variant="label" color="textSecondary" style={styles.words}>
        {texts.search_radius_hint}
      </Text>
      {/* No error if the server holds the chosen radius: then only its answer got lost. */}
      {isError && latest !== radius && (
        <Text
          role="alert"
          variant="label"
          color="danger"
          testID="perf-profile-radius-error"
          style={styles.words}
        >
          {texts.search_radius_failed}
        </Text>
      )}
    </View>
  );
}

/** One change after the other: answers out of order would leave an earlier choice in force. */
function useSaveRadius() {
  const cache = useQueryClient();
  const settings = useUpdateSettings();
  const { mutate, variables, isPending, isError } = useMutation({
    scope: { id: "search-radius" },
    mutationFn: (searchRadiusM: number) => settings.mutateAsync({ searchRadiusM }),
    onSuccess: () => refresh(cache, [taskFeedRoot]),
  });
  return { save: mutate, latest: variables, isPending, isError };
}

const styles = StyleSheet.create({
  section: { paddingBottom: space.row, gap: space.item },
  value: { flexDirection: "row", alignItems: "center", gap: space.item },
  words: { paddingHorizontal: space.card },
});
