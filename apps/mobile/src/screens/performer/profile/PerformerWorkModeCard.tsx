import { useDeclareVatRate, useDeclareWorkMode, usePerformerWorkMode } from "#/api/performer";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { Button } from "#/ui/kit/Button";
import { Section } from "#/ui/kit/Section";
import { Text } from "#/ui/kit/Text";
import { VatRate } from "./VatRate";
import { WorkModeChoice } from "./WorkModeChoice";
import { workModeNotes } from "./workModeNotes";

type Props = {
  /** Asks the tax service again. */
  onCheckAgain?: () => void;
  /** The way to cargo work for somebody who is no entrepreneur. */
  onBecomeIpNpd?: () => void;
};

/** How the performer works and pays taxes: what they say, and where the tax service disagrees. */
export function PerformerWorkModeCard({ onCheckAgain, onBecomeIpNpd }: Props) {
  const query = usePerformerWorkMode();
  const declaration = useDeclareWorkMode();
  const vat = useDeclareVatRate();
  const state = query.data;
  const isUnknown = query.isPending || query.isError;
  const { mismatch, reset, mayBeOnNpd, isWorthAsking } = workModeNotes(state);
  const failure =
    query.error ??
    failureOf(declaration, state?.declaredMode) ??
    failureOf(vat, state?.vatRate ?? null);
  return (
    <Section title="Как вы работаете">
      <WorkModeChoice
        mode={state?.declaredMode ?? state?.verifiedMode}
        declared={declaration.isPending ? declaration.variables : undefined}
        isLocked={isUnknown || declaration.isPending}
        onChoose={declaration.mutate}
        onBecomeIpNpd={onBecomeIpNpd}
      />
      {mismatch && (
        <Text variant="secondary" color="warning">
          {mismatch}
        </Text>
      )}
      {mayBeOnNpd && (
        <Button
          label="Да, я ИП на НПД"
          variant="secondary"
          loading={declaration.isPending}
          disabled={isUnknown}
          onPress={() => declaration.mutate("ip_npd")}
          testID="work-mode-confirm-ip-npd"
        />
      )}
      {/* What has to be answered stands before the long words about it. */}
      {state?.verifiedMode === "ip" && (
        <VatRate rate={state.vatRate} isSaving={vat.isPending} onChoose={vat.mutate} />
      )}
      {reset && (
        <Text variant="secondary" color="textSecondary">
          {reset.join("\n\n")}
        </Text>
      )}
      {isWorthAsking && onCheckAgain && (
        <Button label="Проверить снова" variant="ghost" onPress={onCheckAgain} />
      )}
      {failure && (
        <Text role="alert" variant="secondary" color="danger">
          {apiErrorMessage(failure)}
        </Text>
      )}
      {query.isError && (
        <Button label={common.retry} variant="ghost" onPress={() => void query.refetch()} />
      )}
    </Section>
  );
}

/** What was asked for may hold although the answer got lost. */
const failureOf = (change: { error: Error | null; variables: unknown }, held: unknown) =>
  change.variables === held ? null : change.error;
