import { View } from "react-native";
import { useUpdateSettings } from "#/api/account";
import { set } from "#/i18n/ru/set";
import { useCurrentMode } from "#/session/session";
import { showFailure } from "#/ui/dialog/showFailure";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { MODE_CHOICES } from "#/ui/modeChoices";

/** The navigator opens the new mode's home as soon as the server has saved the choice. */
export function ModeCard() {
  const current = useCurrentMode();
  const { mutate, isPending, variables } = useUpdateSettings();
  const { title } = set.mode_switch;
  return (
    <Section title={title}>
      <View role="radiogroup" aria-label={title}>
        <Rows>
          {MODE_CHOICES.map(({ mode, ...choice }) => (
            <Row
              key={mode}
              {...choice}
              chosen={mode === current}
              loading={isPending && mode === variables.defaultMode}
              disabled={isPending || mode === current}
              onPress={() => mutate({ defaultMode: mode }, { onError: showFailure })}
              testID={`set-home-mode-${mode}`}
            />
          ))}
        </Rows>
      </View>
    </Section>
  );
}
