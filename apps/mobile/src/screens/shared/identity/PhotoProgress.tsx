import { StyleSheet, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { Meter } from "#/ui/kit/Meter";
import { space } from "#/ui/metrics";
import { useIdentityDraft } from "./identityDraft";

/** A bar that tells how many of the photos are uploaded. */
export function PhotoProgress({ isCustomer }: { isCustomer: boolean }) {
  const taken = useIdentityDraft((draft) => {
    const keys = [draft.passportFirstKey, draft.passportSecondKey, draft.selfieWithPassportKey];
    if (!isCustomer) keys.push(draft.cleanSelfieKey);
    return (100 * keys.filter(Boolean).length) / keys.length;
  });
  return (
    <View style={styles.line}>
      <Meter pct={taken} label={identity.intro.title} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: space.screen, paddingTop: space.row, paddingBottom: space.item },
});
