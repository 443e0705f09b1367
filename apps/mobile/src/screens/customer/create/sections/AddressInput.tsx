/*
 * Handles the address text and the search under it, with the draft as the shared state. Typing
 * stores the text and drops the chosen suggestion; choosing a suggestion stores it and drops the
 * pin. Either way the address, pin, pin address and geoSource are written together, so they keep
 * describing the same place. Search appears while neither a suggestion nor a pin address is set,
 * and works on the trimmed text.
 */
import type { AddressSuggestion } from "@quorvel/contract/geo";
import { StyleSheet, View } from "react-native";
import { SHORTEST_ADDRESS_SEARCH } from "#/api/addresses";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { fill } from "#/i18n/fill";
import { create } from "#/i18n/ru/mode/customer/create";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { AddressSuggestions } from "../AddressSuggestions";
import { useCustCreateDraft } from "../draft";
import { pinUnder } from "../place";
import { useRestedText } from "../useRestedText";
import { useRoomBelow } from "../useRoomBelow";

const SHOWN_SUGGESTIONS = 5;

/** The address as typed, with the places that fit it until one is chosen. */
export function AddressInput() {
  const set = useCustCreateDraft((draft) => draft.set);
  const typed = useCustCreateDraft((draft) => draft.addressInput);
  const selected = useCustCreateDraft((draft) => draft.selectedAddress);
  // Reduced to a boolean, so moving an existing pin doesn't redraw the field.
  const pinned = useCustCreateDraft((draft) => draft.pinnedPoint !== null);
  // Once the address is found, no suggestions are shown.
  const isFound = useCustCreateDraft((draft) => Boolean(draft.selectedAddress ?? draft.pinAddress));

  const text = typed.trim();
  const rested = useRestedText(text);
  // The rested text must equal the current one, so this is false while the two differ, even if an
  // older list is still on screen.
  const isOffering = !isFound && rested === text && text.length >= SHORTEST_ADDRESS_SEARCH;
  const { field, input } = useRoomBelow(isOffering);

  const type = (text: string) => {
    // Worked out before the first set, because the calls below change the very state that pinUnder
    // reads. getState gives the draft as it is at this keystroke.
    const { pinnedPoint, pinAddress } = pinUnder(text, useCustCreateDraft.getState());
    set("addressInput", text);
    // The input prefers the selected value to the typed text, so a selection left here would hide
    // what was just typed.
    set("selectedAddress", null);
    set("pinnedPoint", pinnedPoint);
    set("pinAddress", pinAddress);
    // Follows the pin that pinUnder returned: a kept pin stays the source, and without one the
    // address has to come from a lookup.
    set("geoSource", pinnedPoint ? "map_pin" : "address_lookup");
  };
  const select = (suggestion: AddressSuggestion) => {
    set("selectedAddress", suggestion);
    // Keeps the typed text equal to the selection, so the draft holds the full address and not the
    // fragment that was searched for.
    set("addressInput", suggestion.value);
    set("geoSource", "address_lookup");
    set("pinnedPoint", null);
    set("pinAddress", "");
  };

  return (
    <View ref={field} style={styles.column}>
      <Input
        ref={input}
        label={create.address_label}
        placeholder={create.address_placeholder}
        value={selected?.value ?? typed}
        onChangeText={type}
        wraps
        maxLength={300}
        autoCorrect={false}
        testID="cust-create-address"
      />
      {!isFound && <Search text={text} rested={rested} pinned={pinned} onSelect={select} />}
    </View>
  );
}

type SearchProps = {
  text: string;
  /** The text to look up. */
  rested: string;
  /**
   * A pin already gives a place, so the reminder to select an address is left out.
   */
  pinned: boolean;
  onSelect: (suggestion: AddressSuggestion) => void;
};

function Search({ text, rested, pinned, onSelect }: SearchProps) {
  if (text === "") return null;
  // With a minimum of 3, "ab" leaves 1 character to go and shows the hint; "abcd" gives -1 and
  // moves on to the suggestions, provided the rested text is long enough too.
  const missing = SHORTEST_ADDRESS_SEARCH - text.length;
  return (
    <>
      {missing > 0 ? (
        <Hint text={fill(create.address_hint_more_chars, { n: missing })} />
      ) : (
        rested.length >= SHORTEST_ADDRESS_SEARCH && (
          <Card style={styles.suggestions}>
            <AddressSuggestions
              text={rested}
              onSelect={onSelect}
              testPrefix="cust-create-suggest-"
              limit={SHOWN_SUGGESTIONS}
              failureText={(failure) => `Ошибка поиска: ${apiErrorMessage(failure)}`}
            />
          </Card>
        )
      )}
      {!pinned && <Hint text={create.address_not_selected} />}
    </>
  );
}

const Hint = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary">
    {text}
  </Text>
);

const styles = StyleSheet.create({
  column: { gap: space.row },
  suggestions: { padding: 0, overflow: "hidden" },
});
