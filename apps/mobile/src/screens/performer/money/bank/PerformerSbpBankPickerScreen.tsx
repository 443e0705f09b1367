import type { SbpBank } from "@quorvel/contract/sbp-banks";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useSbpBanks, useSelectSbpBank } from "#/api/sbpBanks";
import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { payout_requisites as texts } from "#/i18n/ru/mode/performer/payout_requisites";
import { useFormError } from "#/ui/form/useFormError";
import { useOneRun } from "#/ui/form/useOneRun";
import { AboveKeyboard } from "#/ui/kit/AboveKeyboard";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { useGoBack } from "#/ui/kit/useGoBack";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { PagedList } from "#/ui/loaded/PagedList";
import { space } from "#/ui/metrics";

/** Every bank that takes transfers by telephone number. */
export function PerformerSbpBankPickerScreen() {
  const query = useSbpBanks();
  const { pending, error, choose } = useChoice(query.refetch);
  const [search, setSearch] = useState("");
  const { bottom } = useSafeAreaInsets();

  const { banks = [], selected } = query.data ?? {};
  const chosenId = pending ?? selected?.id;
  const wanted = search.trim().toLowerCase();
  return (
    <InnerScreen title={texts.picker_title} backTestID="perf-sbp-picker-back">
      <AboveKeyboard>
        {banks.length > 0 && (
          <View style={styles.search}>
            <Input
              value={search}
              onChangeText={setSearch}
              placeholder={texts.search_placeholder}
              autoCorrect={false}
              // Shown here, because the refused bank may stand far down the list.
              error={error}
              testID="perf-sbp-bank-search"
            />
          </View>
        )}
        <PagedList
          query={query}
          items={banks.filter(({ name }) => name.toLowerCase().includes(wanted))}
          empty={<EmptyList text={banks.length === 0 ? texts.load_error : texts.search_empty} />}
          failedText={texts.load_error}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <ChoiceRow
              label={item.name}
              chosen={item.id === chosenId}
              disabled={pending !== undefined}
              waiting={item.id === pending}
              onPress={() => choose(item)}
              testID={`perf-sbp-bank-${item.id}`}
            />
          )}
          ListHeaderComponent={
            banks.length > 0 ? (
              <Text variant="label" color="textSecondary" style={styles.hint}>
                {texts.picker_hint}
              </Text>
            ) : null
          }
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{ paddingTop: space.row, paddingBottom: space.screen + bottom }}
        />
      </AboveKeyboard>
    </InnerScreen>
  );
}

/** Saves the chosen bank and leaves the screen; `pending` is the bank that is being saved. */
function useChoice(readAgain: () => Promise<unknown>) {
  const goBack = useGoBack();
  const { mutateAsync: select } = useSelectSbpBank();
  const { error, tell, clear } = useFormError(texts.picker_title);
  const { run } = useOneRun();
  const [pending, setPending] = useState<string>();

  const choose = ({ id }: SbpBank) =>
    run(async () => {
      setPending(id);
      clear();
      try {
        await select(id);
        goBack();
      } catch (failure) {
        const isUnknown = failure instanceof ApiError && failure.code === "SBP_BANK_UNKNOWN";
        tell(isUnknown ? texts.stale_list : apiErrorMessage(failure));
        setPending(undefined);
        void readAgain();
      }
    });
  return { pending, error, choose };
}

const styles = StyleSheet.create({
  search: { paddingTop: space.block, paddingHorizontal: space.screen },
  hint: { paddingBottom: space.row },
});
