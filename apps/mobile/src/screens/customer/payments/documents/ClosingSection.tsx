import { StyleSheet, View } from "react-native";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { FilterChips } from "#/ui/kit/FilterChips";
import { Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { ClosingCard } from "./ClosingCard";
import { useClosingDownload } from "./useClosingDownload";
import type { Papers } from "./usePapers";

type Props = { closing: Papers["closing"]; onMonth: (key: string) => void };

/** The documents of a business for one month. */
export function ClosingSection({ closing: { months, month, documents }, onMonth }: Props) {
  const { busyId, download, downloadSignature } = useClosingDownload();
  if (!month) return null;
  return (
    <Section title={texts.closing_section} note={texts.closing_hint}>
      <Text variant="label" color="textSecondary">
        {texts.closing_month}
      </Text>
      <View style={styles.wide}>
        <FilterChips
          options={months}
          value={month}
          onChange={onMonth}
          testPrefix="cust-docs-month"
          edgePadding={space.screen}
          quiet
        />
      </View>
      <Rows>
        {documents.map((document) => (
          <ClosingCard
            key={document.id}
            document={document}
            busy={document.id === busyId}
            onDownload={() => download(document)}
            onDownloadSignature={() => downloadSignature(document)}
          />
        ))}
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({ wide: { marginHorizontal: -space.screen } });
