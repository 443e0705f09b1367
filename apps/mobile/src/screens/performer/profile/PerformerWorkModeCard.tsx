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
  /** Opens the screen that asks the tax service again. */
  onCheckAgain?: () => void;
  /** Opens the guide to cargo work for a performer who isn't an entrepreneur. */
  onBecomeIpNpd?: () => void;
};

/** How the performer says that they work and pay taxes, and where the tax service disagrees. */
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
      {/* The question about the VAT rate stands above its long explanation. */}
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

/** No failure if the server holds the chosen value: then only its answer got lost. */
const failureOf = (change: { error: Error | null; variables: unknown }, held: unknown) =>
  change.variables === held ? null : change.error;
