import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import {
  BANK_APPS,
  type BankId,
  detectInstalledBanks,
  openBankApp,
} from "#/screens/shared/tax/outsideApps";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

type Props = {
  openLabel: string;
  /** Shown when no bank's application is installed. */
  emptyText?: string;
  testIDPrefix: string;
};

/** The banks' applications on this phone; nothing until they are known. */
export function InstalledBankOptions({ openLabel, emptyText, testIDPrefix }: Props) {
  const [installed, setInstalled] = useState<ReadonlySet<BankId> | null>(null);
  useEffect(() => {
    let open = true;
    void detectInstalledBanks().then((found) => open && setInstalled(found));
    return () => {
      open = false;
    };
  }, []);
  if (!installed) return null;
  const banks = BANK_APPS.filter(({ id }) => installed.has(id));
  if (banks.length === 0) return emptyText ? <Text color="textSecondary">{emptyText}</Text> : null;
  return (
    <View style={styles.block}>
      <Text variant="label" color="textTertiary">
        {openLabel}
      </Text>
      <View style={styles.banks}>
        {banks.map((bank) => (
          <Button
            key={bank.id}
            label={bank.name}
            variant="secondary"
            leadingIcon="smartphone"
            onPress={() => void openBankApp(bank)}
            testID={`${testIDPrefix}-${bank.id}`}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.item },
  banks: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
});
