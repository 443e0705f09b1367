import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useState } from "react";
import { Keyboard, ScrollView, StyleSheet, View } from "react-native";
import { SHORTEST_ADDRESS_SEARCH } from "#/api/addresses";
import { map_addr } from "#/i18n/ru/mode/customer/map_addr";
import { Icon } from "#/ui/kit/Icon";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { AddressSuggestions } from "../AddressSuggestions";
import { useRestedText } from "../useRestedText";

type Props = { onSelect: (suggestion: AddressSuggestion) => void };

/** Searches for an address and moves the map there. Lies over the map's upper edge. */
export function MapAddressSearch({ onSelect }: Props) {
  const { colors } = useTheme();
  const [typed, setTyped] = useState("");
  const [isPicked, setPicked] = useState(false);
  const text = typed.trim();
  const isRested = useRestedText(text) === text;

  const edit = (next: string) => {
    setTyped(next);
    setPicked(false);
  };
  const pick = (suggestion: AddressSuggestion) => {
    setTyped(suggestion.value);
    setPicked(true);
    Keyboard.dismiss();
    onSelect(suggestion);
  };

  return (
    <View style={styles.over}>
      <ThemedTextInput
        value={typed}
        onChangeText={edit}
        placeholder={map_addr.search_placeholder}
        aria-label={map_addr.search_label}
        maxLength={300}
        autoCorrect={false}
        autoComplete="off"
        testID="map-addr-search"
        style={styles.field}
      />
      {typed !== "" && (
        <Touchable
          aria-label={map_addr.search_clear}
          onPress={() => edit("")}
          testID="map-addr-search-clear"
          style={styles.clear}
        >
          <View style={[styles.cross, { backgroundColor: colors.formSection }]}>
            <Icon name="x" size={14} color={colors.textSecondary} />
          </View>
        </Touchable>
      )}
      {text.length >= SHORTEST_ADDRESS_SEARCH && isRested && !isPicked && (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          testID="map-addr-search-results"
          style={[styles.list, { backgroundColor: colors.card, borderColor: colors.border }]}
        >
          <AddressSuggestions text={text} onSelect={pick} testPrefix="map-addr-search-suggest-" />
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  over: {
    position: "absolute",
    top: space.row,
    left: space.row,
    right: space.row,
    gap: space.item,
    pointerEvents: "box-none",
  },
  field: { minHeight: size.control, paddingLeft: space.row, paddingRight: size.touch },
  clear: {
    position: "absolute",
    top: 0,
    right: 0,
    width: size.touch,
    height: size.control,
    alignItems: "center",
    justifyContent: "center",
  },
  cross: { padding: 5, borderRadius: radius.full },
  list: {
    flexGrow: 0,
    maxHeight: 180,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.control,
  },
});
