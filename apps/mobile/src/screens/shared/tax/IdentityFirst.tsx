import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { TaxPage } from "./TaxPage";
import { type TaxUse, wordings } from "./wording";

/** Sends users to the identity check, which has to come before the tax check. */
export function IdentityFirst({ use, onBack }: { use: TaxUse; onBack?: () => void }) {
  const { navigate } = useStack<WorkingParams>();
  const { title, identityFirst } = wordings[use];
  return (
    <TaxPage title={title} onBack={onBack}>
      <ScreenScroll
        head={
          <StateHead
            tone="todo"
            icon="shield-check"
            title={texts.verify_first_title}
            body={identityFirst}
          />
        }
        bar={
          <Button
            label={texts.go_verify}
            onPress={() => navigate("IdentIntro")}
            testID="perf-self-employed-go-verify"
          />
        }
      />
    </TaxPage>
  );
}
