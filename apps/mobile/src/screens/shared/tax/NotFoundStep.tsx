import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { TaxPage } from "./TaxPage";

type Props = { onRecheck: () => void; onManual: () => void };

/** No taxpayer number was found by the passport. The user can correct it or type the number. */
export const NotFoundStep = ({ onRecheck, onManual }: Props) => (
  <TaxPage title={texts.title} onBack={onRecheck}>
    <ScreenScroll
      head={
        <StateHead
          tone="todo"
          icon="id-card"
          title={texts.notfound_title}
          body={texts.notfound_body}
        />
      }
      bar={
        <>
          <Button
            label={texts.notfound_recheck}
            onPress={onRecheck}
            testID="perf-self-employed-notfound-recheck"
          />
          <Button
            label={texts.notfound_manual}
            variant="secondary"
            onPress={onManual}
            testID="perf-self-employed-notfound-manual"
          />
        </>
      }
    />
  </TaxPage>
);
