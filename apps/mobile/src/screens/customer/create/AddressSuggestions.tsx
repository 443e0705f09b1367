import type { AddressSuggestion } from "@quorvel/contract/geo";
import { StyleSheet, View } from "react-native";
import { useSuggestAddresses } from "#/api/addresses";
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  /** The typed text, long enough for a search. */
  text: string;
  onSelect: (suggestion: AddressSuggestion) => void;
  /** A row's test identifier is this with its number from 0. */
  testPrefix: string;
  /** How many to show at most. */
  limit?: number;
  failureText?: (failure: Error) => string;
};

/** The addresses that fit a typed text, or a note that says why there are none. */
export function AddressSuggestions(props: Props) {
  const { text, onSelect, testPrefix, limit, failureText = () => common.network_error } = props;
  const { colors } = useTheme();
  const { data, isFetching, error } = useSuggestAddresses(text);
  const suggestions = data?.suggestions.slice(0, limit) ?? [];
  if (isFetching) return <Note text={create.address_loading} />;
  if (error) return <Note text={failureText(error)} isError />;
  if (suggestions.length === 0) return <Note text={create.address_empty} />;
  return suggestions.map((suggestion, at) => (
    <Touchable
      key={suggestion.unrestrictedValue}
      onPress={() => onSelect(suggestion)}
      testID={`${testPrefix}${at}`}
      style={[styles.row, at > 0 && styles.ruled, { borderTopColor: colors.border }]}
    >
      <Text>{suggestion.value}</Text>
    </Touchable>
  ));
}

const Note = ({ text, isError = false }: { text: string; isError?: boolean }) => (
  <View style={styles.row}>
    <Text aria-live="polite" variant="secondary" color={isError ? "danger" : "textSecondary"}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: size.control,
    justifyContent: "center",
    paddingVertical: space.item,
    paddingHorizontal: space.row,
  },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
});
