import { Keyboard, StyleSheet, View } from "react-native";
import { self_employed as texts } from "#/i18n/ru/mode/performer/self_employed";
import { DateInput } from "#/ui/form/DateInput";
import { digitsOf, isPastDate } from "#/ui/form/typed";
import { Beside } from "#/ui/kit/Beside";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { CheckBar, Waiting } from "./CheckBar";
import { FnsConsentBlock } from "./FnsConsentBlock";
import { isComplete } from "./passport";
import { TaxPage } from "./TaxPage";
import type { TaxCheck } from "./useTaxCheck";
import { type TaxUse, wordings } from "./wording";

type Props = { use: TaxUse; check: TaxCheck; onBack?: () => void };

export function PassportStep({ use, check, onBack }: Props) {
  const { user, fields, change, consent } = check;
  const wording = wordings[use];
  const isFilled = isComplete(fields);
  return (
    <TaxPage title={wording.title} onBack={onBack}>
      <ScreenScroll
        head={
          <StateHead tone="none" icon="shield-check" title={wording.hero} body={wording.hint} />
        }
        bar={
          <CheckBar check={check} isFilled={isFilled} invalid={wording.invalid}>
            {check.resolvedInn && (
              <InlineNotice
                title={`${texts.resolved_inn_label} ${check.resolvedInn}`}
                body={texts.status_pending}
              />
            )}
            {check.isChecking ? (
              <Waiting text={wording.waiting} />
            ) : (
              <Button
                label={wording.submit}
                disabled={!isFilled || !consent.isSatisfied}
                onPress={check.checkPassport}
                testID="perf-self-employed-submit"
              />
            )}
          </CheckBar>
        }
      >
        <View style={styles.name}>
          <Beside>
            <Input
              label={texts.field_lastName}
              value={user?.lastName ?? ""}
              editable={false}
              wraps
            />
            <Input
              label={texts.field_firstName}
              value={user?.firstName ?? ""}
              editable={false}
              wraps
            />
          </Beside>
          <Text variant="label" color="textSecondary">
            {texts.name_hint}
          </Text>
        </View>
        <Beside least={150}>
          <Input
            label={texts.field_middleName}
            placeholder={texts.placeholder_middleName}
            value={fields.middleName}
            onChangeText={(middleName) => change({ middleName })}
            maxLength={100}
            autoCorrect={false}
            testID="perf-self-employed-middle-name"
          />
          <DateInput
            label={texts.field_birthDate}
            placeholder={texts.placeholder_date}
            value={fields.birthDate}
            isRight={isPastDate(fields.birthDate)}
            onChange={(birthDate) => change({ birthDate })}
            testID="perf-self-employed-birth-date"
          />
        </Beside>
        <Beside>
          <Input
            label={texts.field_series}
            placeholder={texts.placeholder_series}
            value={fields.series}
            onChangeText={(text) => change({ series: digitsOf(text, 4) })}
            count={{ typed: fields.series.length, of: 4, isRight: fields.series.length === 4 }}
            keyboardType="number-pad"
            testID="perf-self-employed-series"
          />
          <Input
            label={texts.field_number}
            placeholder={texts.placeholder_number}
            value={fields.number}
            onChangeText={(text) => change({ number: digitsOf(text, 6) })}
            count={{ typed: fields.number.length, of: 6, isRight: fields.number.length === 6 }}
            keyboardType="number-pad"
            testID="perf-self-employed-number"
          />
        </Beside>
        <DateInput
          label={texts.field_issuedDate}
          placeholder={texts.placeholder_date}
          value={fields.issuedDate}
          isRight={isPastDate(fields.issuedDate)}
          onChange={(issuedDate) => {
            change({ issuedDate });
            // After the last field, as the consent and the button are behind the keyboard.
            if (isPastDate(issuedDate)) Keyboard.dismiss();
          }}
          testID="perf-self-employed-issued-date"
        />
        <FnsConsentBlock
          consent={consent}
          label={wording.consent}
          testPrefix="perf-self-employed"
        />
        {wording.purpose && (
          <Text variant="label" color="textSecondary">
            {wording.purpose}
          </Text>
        )}
      </ScreenScroll>
    </TaxPage>
  );
}

const styles = StyleSheet.create({ name: { gap: space.item } });
