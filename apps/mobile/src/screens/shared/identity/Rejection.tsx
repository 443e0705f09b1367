import {
  type IdentityVerificationStatusResponse,
  REJECTION_REASON_LABELS,
} from "@quorvel/contract/identity-verification";
import { StyleSheet, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { Card } from "#/ui/kit/Card";
import { IconDisc } from "#/ui/kit/IconDisc";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { rejectionOf } from "./statusRules";

/** Why the last photos were rejected. Also shown while new ones are under review. */
export function Rejection({ answer }: { answer: IdentityVerificationStatusResponse }) {
  const { colors } = useTheme();
  const rejection = rejectionOf(answer);
  if (!rejection) return null;
  return (
    <Card style={styles.card}>
      <IconDisc icon="id-card" size={48} ground={colors.dangerLight} color={colors.danger} />
      <View style={styles.words}>
        <Text variant="label" color="textSecondary">
          {identity.status.rejection_label}
        </Text>
        <Text variant={rejection.isPast ? "heading" : "textTitle"} color="danger">
          {REJECTION_REASON_LABELS[rejection.code]}
        </Text>
        {rejection.text ? <Text color="textSecondary">{rejection.text}</Text> : null}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: space.block },
  words: { flex: 1, gap: 4 },
});
