import type { SettlementStatement } from "@quorvel/contract/settlement-statements";
import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { useDownloadSettlementStatement } from "#/api/statements";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { periodTitle } from "#/i18n/period";
import { pluralRu } from "#/i18n/plural";
import { settlement_statements as texts } from "#/i18n/ru/settlement_statements";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { Sum } from "#/ui/kit/Sum";
import { Tag } from "#/ui/kit/Tag";
import { space } from "#/ui/metrics";
import { isZero, rub } from "./month";

/** A month's sums, and the paper about them. */
export function StatementCard({ statement }: { statement: SettlementStatement }) {
  const { tasksCount, debtRecoveredKop, reserveHeldKop, periodYear, periodMonth } = statement;
  const tasks = `${tasksCount} ${pluralRu(tasksCount, "задача", "задачи", "задач")}`;
  const { isPending, open } = useOpenPaper(statement.id);
  return (
    <Section title={periodTitle(statement)} end={<Tag text={tasks} tone="neutral" />}>
      <Rows bare>
        <View style={styles.sums}>
          <Sum label={texts.gross} value={rub(statement.grossKop)} />
          <Sum label={texts.fee} value={deduction(statement.serviceFeeKop)} />
          {!isZero(debtRecoveredKop) && (
            <Sum label={texts.debt} value={deduction(debtRecoveredKop)} />
          )}
          {!isZero(reserveHeldKop) && (
            <Sum label={texts.reserve} value={deduction(reserveHeldKop)} />
          )}
        </View>
        <View style={styles.sums}>
          <Sum label={texts.net} value={rub(statement.netKop)} total />
        </View>
        <Row
          icon="file-text"
          title={texts.download}
          onPress={open}
          loading={isPending}
          testID={`settlements-download-${periodYear}-${periodMonth}`}
        />
      </Rows>
    </Section>
  );
}

const deduction = (kopecks: string): string => `− ${rub(kopecks)}`;

function useOpenPaper(id: string) {
  const navigation = useNavigation();
  const { mutateAsync: download, isPending } = useDownloadSettlementStatement();
  const open = async () => {
    try {
      const { downloadUrl } = await download(id);
      // The answer may come after the performer has left the screen.
      if (navigation.isFocused()) await openInOtherApp(downloadUrl);
    } catch (failure) {
      if (navigation.isFocused()) AppDialog.alert(texts.title, apiErrorMessage(failure));
    }
  };
  return { isPending, open: () => void open() };
}

const styles = StyleSheet.create({
  sums: { gap: space.item, paddingHorizontal: space.card, paddingVertical: space.row },
});
