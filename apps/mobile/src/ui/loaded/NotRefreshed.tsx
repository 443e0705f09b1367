/*
 * Draws a one-line warning with a retry button above data that is still held after a failed
 * reading, and draws nothing otherwise. The decision lies with isOutdated, so a refusal, a failed
 * next page or a query without data brings no line. The component keeps no state of its own: the
 * button calls the query's refetch, and the line goes once the query has no error.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useIsOnline } from "#/base/connectivity";
import { common } from "#/i18n/ru/common";
import { Icon } from "../kit/Icon";
import { Text } from "../kit/Text";
import { Touchable } from "../kit/Touchable";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { isOutdated, type Reading } from "./reading";

type Props = {
  query: Reading;
  /** The screen itself already says that there is no network. */
  isOfflineTold?: boolean;
};

/** Warns that the data below may be outdated, because reading it again has failed. */
export function NotRefreshed({ query, isOfflineTold = false }: Props) {
  const { colors } = useTheme();
  // The text's least width grows with the user's type size: at a fontScale of 1.5 it asks for 80 *
  // 1.5 = 120.
  const { fontScale } = useWindowDimensions();
  const isOnline = useIsOnline();
  // isFetching belongs to the query, not to this button, so a reading started elsewhere also dims
  // and disables the button.
  const { isFetching, refetch } = query;
  // Stands after the hooks, because React needs the same hooks in the same order on each render.
  if (!isOutdated(query) || (isOfflineTold && !isOnline)) return null;
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]} testID="not-refreshed">
      <Icon name="alert-triangle" size={16} color={colors.textSecondary} />
      <Text
        variant="label"
        color="textSecondary"
        aria-live="polite"
        style={[styles.text, { flexBasis: LONGEST_WORD * fontScale }]}
      >
        Данные не обновились
      </Text>
      <Touchable
        aria-label={common.retry}
        aria-busy={isFetching}
        disabled={isFetching}
        onPress={() => void refetch()}
        style={[styles.retry, isFetching && styles.busy]}
      >
        <Text variant="label" color="brandText">
          {common.retry}
        </Text>
      </Touchable>
    </View>
  );
}

/** The text's least width at normal type size. With less room the button moves below it. */
const LONGEST_WORD = 80;

/**
 * When the text's flexBasis and the button don't fit side by side, flexWrap moves the button to
 * the next line, where the automatic margin keeps it at the right.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.item,
    paddingLeft: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { flexGrow: 1, flexShrink: 1 },
  retry: {
    marginLeft: "auto",
    minHeight: size.touch,
    justifyContent: "center",
    paddingHorizontal: space.screen,
  },
  busy: { opacity: 0.5 },
});
