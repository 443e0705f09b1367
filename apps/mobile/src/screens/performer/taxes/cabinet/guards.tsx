import { lknpd_bind as texts } from "#/i18n/ru/mode/performer/lknpd_bind";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { openMoyNalog } from "#/screens/shared/tax/outsideApps";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";

/* What a performer still lacks for automatic receipts, and a button that leads there. */

export function IdentityGuard() {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <ScreenScroll
      head={
        <StateHead
          tone="todo"
          icon="shield-check"
          title={texts.guard_title}
          body={texts.guard_identity}
        />
      }
      bar={
        <Button
          label={texts.guard_identity_btn}
          onPress={() => navigate("IdentIntro")}
          testID="perf-lknpd-guard-identity"
        />
      }
    />
  );
}

export function SelfEmployedGuard() {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <ScreenScroll
      head={
        <StateHead tone="todo" icon="id-card" title={texts.guard_title} body={texts.guard_smz} />
      }
      bar={
        <Button
          label={texts.guard_smz_btn}
          onPress={() => navigate("PerformerSelfEmployed")}
          testID="perf-lknpd-guard-smz"
        />
      }
    />
  );
}

export const CabinetUnavailable = () => (
  <ScreenScroll
    head={
      <StateHead
        tone="over"
        icon="clipboard-list"
        title={texts.unavailable_title}
        body={texts.unavailable}
      />
    }
    bar={
      <Button
        label={self_employed.open_moy_nalog}
        variant="secondary"
        onPress={() => void openMoyNalog()}
      />
    }
  />
);
