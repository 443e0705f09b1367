/*
 * Stands in place of the list when a search finds no tasks. It offers the map, a larger search
 * radius and the page about the service. Widening goes through the performer's settings: the new
 * radius is saved first, and only then is the feed read again, so the choice also holds for later
 * searches.
 */
import type { TasksFeedResponse } from "@quorvel/contract/performer-task-view";
import { useNavigation } from "@react-navigation/native";
import { useQueryClient } from "@tanstack/react-query";
import { StyleSheet } from "react-native";
import { useUpdateSettings } from "#/api/account";
import { taskFeedRoot } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { fill } from "#/i18n/fill";
import { about } from "#/i18n/ru/about";
import { feed } from "#/i18n/ru/mode/performer/feed";
import { showFailure } from "#/ui/dialog/showFailure";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { NoticeState } from "#/ui/notices/NoticeState";
import { formatKm } from "./cardTexts";
import { widerRadius } from "./search";

/**
 * Both fields come from the first page of the answer, which the list spreads into the props.
 */
type Props = Pick<TasksFeedResponse, "beyondRadius" | "appliedRadiusM"> & {
  onShowMap: () => void;
};

/** Nothing near: how far the next task is, and ways to look farther. */
export function FeedEmpty({ beyondRadius, appliedRadiusM, onShowMap }: Props) {
  const navigation = useNavigation();
  const cache = useQueryClient();
  const settings = useUpdateSettings();
  // Undefined when there is no larger step than the radius just used; a line of text then takes
  // the place of the button.
  const wider = widerRadius(appliedRadiusM);
  // The feed is refreshed only on success, since before that the server would still search within
  // the old radius. A failed save leaves the feed as it is and tells the performer.
  const expand = (searchRadiusM: number) =>
    settings.mutate(
      { searchRadiusM },
      { onSuccess: () => refresh(cache, [taskFeedRoot]), onError: showFailure },
    );
  return (
    <NoticeState
      icon="map-pin"
      title={feed.empty_title}
      body={
        beyondRadius
          ? fill(feed.empty_beyond, {
              km: formatKm(beyondRadius.nearestDistanceM),
              count: beyondRadius.count,
            })
          : feed.empty_body
      }
    >
      <Button label={feed.empty_cta_map} onPress={onShowMap} testID="perf-feed-empty-map" />
      {wider === undefined ? (
        <Text variant="label" color="textSecondary" style={styles.centred}>
          {feed.empty_expand_max}
        </Text>
      ) : (
        <Button
          label={fill(feed.empty_cta_expand, { km: formatKm(wider) })}
          variant="secondary"
          loading={settings.isPending}
          onPress={() => expand(wider)}
          testID="perf-feed-empty-expand"
        />
      )}
      <Button
        label={about.cta_label}
        variant="ghost"
        onPress={() => navigation.navigate("AboutQuorvel")}
        testID="perf-feed-empty-about"
      />
    </NoticeState>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: "center" },
});
