import { Image, StyleSheet, View } from "react-native";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { IconButton } from "#/ui/kit/IconButton";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  uri: string;
  pdf: boolean;
  busy: boolean;
  onPreview: () => void;
  onRemove: () => void;
  onReplace: () => void;
};

/** An attached power of attorney. */
export function BusinessDocumentAttachment(props: Props) {
  const { uri, pdf, busy, onPreview, onRemove, onReplace } = props;
  const { colors } = useTheme();
  const picture = useDisplayUri(uri);
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Touchable aria-label={texts.view_poa} onPress={onPreview} style={styles.preview}>
          <View style={[styles.thumbnail, { backgroundColor: colors.brandLight }]}>
            {pdf ? (
              <Icon name="clipboard-list" color={colors.brandText} />
            ) : (
              <Image source={{ uri: picture }} style={styles.picture} />
            )}
          </View>
          <View style={styles.words}>
            <Text variant="bodyStrong">{pdf ? texts.poa_pdf : texts.poa_photo}</Text>
            <Text variant="label" color="textSecondary">
              {texts.poa_preview}
            </Text>
          </View>
        </Touchable>
        <IconButton
          icon="x"
          label={texts.poa_remove}
          color="danger"
          disabled={busy}
          onPress={onRemove}
        />
      </View>
      <Button label={texts.poa_replace} variant="plain" disabled={busy} onPress={onReplace} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 0 },
  row: { flexDirection: "row", alignItems: "center", gap: space.item },
  preview: { flex: 1, flexDirection: "row", alignItems: "center", gap: space.row },
  thumbnail: {
    width: 48,
    height: 64,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.badge,
    overflow: "hidden",
  },
  picture: { width: "100%", height: "100%" },
  words: { flex: 1, gap: 2 },
});
