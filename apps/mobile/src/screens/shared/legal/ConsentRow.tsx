import type { LegalDocType } from "@quorvel/contract/legal-documents";
import { useNavigation } from "@react-navigation/native";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { legal } from "#/i18n/ru/legal";
import { Switch } from "#/ui/kit/Switch";
import { Text } from "#/ui/kit/Text";
import { TextLink } from "#/ui/kit/TextLink";
import { size, space, typography } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  /** The document that the user agrees to. */
  docType: Extract<LegalDocType, keyof typeof legal.doc_type_labels>;
  label: string;
  hint: string;
  /** The text of the link to the document. Undefined while there is no document. */
  readLabel: string | undefined;
  readTestID: string;
  isOn: boolean;
  isSaving?: boolean;
  onToggle: (isOn: boolean) => void;
  toggleTestID: string;
};

/** A switch for a consent that the user can give and withdraw at any time. */
export function ConsentRow(props: Props) {
  const { docType, label, hint, readLabel, readTestID, toggleTestID, onToggle } = props;
  const { isOn, isSaving = false } = props;
  const navigation = useNavigation();
  const { colors } = useTheme();
  const read = () =>
    navigation.navigate("PolicyDoc", { docType, title: legal.doc_type_labels[docType] });
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        <Text maxFontSizeMultiplier={1.6} style={styles.label}>
          {label}
        </Text>
        {isSaving && <ActivityIndicator size="small" color={colors.brandPrimary} />}
        <Switch
          value={isOn}
          disabled={isSaving}
          onValueChange={onToggle}
          aria-label={label}
          testID={toggleTestID}
        />
      </View>
      <Text variant="label" color="textSecondary">
        {hint}
      </Text>
      {readLabel !== undefined && (
        <TextLink onPress={read} style={styles.read} testID={readTestID}>
          {readLabel}
        </TextLink>
      )}
    </View>
  );
}

/** The space around the link that makes it as high as a finger needs. */
const reach = (size.touch - typography.label.lineHeight) / 2;

const styles = StyleSheet.create({
  column: { gap: 4 },
  // Above the hint, which would take the touches at the switch's lower edge.
  row: { flexDirection: "row", alignItems: "center", gap: space.row, zIndex: 1 },
  label: { flex: 1 },
  read: {
    ...typography.label,
    alignSelf: "flex-start",
    paddingVertical: reach,
    marginVertical: space.line - reach,
  },
});
