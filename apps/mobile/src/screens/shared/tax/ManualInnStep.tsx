import { isValidInn12 } from "@quorvel/contract/inn";
import { Keyboard } from "react-native";
import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateHead } from "#/ui/kit/StateHead";
import { CheckBar } from "./CheckBar";
import { FnsConsentBlock } from "./FnsConsentBlock";
import { TaxPage } from "./TaxPage";
import type { TaxCheck } from "./useTaxCheck";
import { wordings } from "./wording";

const wording = wordings.selfEmployed;

/** Asks self-employed people for their taxpayer number if it can't be found by the passport. */
export function ManualInnStep({ check }: { check: TaxCheck }) {
  const { inn, consent, isChecking } = check;
  const isRight = isValidInn12(inn);
  const back = () => {
    check.forgetFailure();
    check.goTo("passport");
  };
  return (
    <TaxPage title={wording.title} onBack={back}>
      <ScreenScroll
        head={
          <StateHead
            tone="none"
            icon="shield-check"
            title={texts.manual_title}
            body={texts.manual_body}
          />
        }
        bar={
          <CheckBar check={check} isFilled={isRight} invalid={wording.invalid}>
            <Button
              label={isChecking ? texts.submitting : texts.submit}
              loading={isChecking}
              disabled={!isRight || !consent.isSatisfied}
              onPress={check.checkInn}
              testID="perf-self-employed-submit-manual"
            />
          </CheckBar>
        }
      >
        <Input
          label={texts.field_inn}
          placeholder={texts.placeholder_inn}
          value={inn}
          onChangeText={(text) => {
            check.changeInn(text);
            // The button is behind the keyboard.
            if (isValidInn12(text)) Keyboard.dismiss();
          }}
          count={{ typed: inn.length, of: 12, isRight }}
          keyboardType="number-pad"
          testID="perf-self-employed-inn"
        />
        <FnsConsentBlock
          consent={consent}
          label={wording.consent}
          testPrefix="perf-self-employed-manual"
        />
        <Section title={texts.hint_title} hint={texts.hint_intro}>
          <Rows bare>
            {texts.hint_banks.map(({ name, path }) => (
              <Row key={name} title={name} value={path} />
            ))}
          </Rows>
        </Section>
      </ScreenScroll>
    </TaxPage>
  );
}
