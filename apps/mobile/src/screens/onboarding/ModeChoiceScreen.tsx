import type { DefaultMode } from "@quorvel/contract/me";
import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCompleteOnboarding, useUpdateSettings } from "#/api/account";
import { common } from "#/i18n/ru/common";
import { legal } from "#/i18n/ru/legal";
import { onboard } from "#/i18n/ru/onboard";
import { showFailure } from "#/ui/dialog/showFailure";
import { Button } from "#/ui/kit/Button";
import { EntryScreen } from "#/ui/kit/EntryScreen";
import type { IconName } from "#/ui/kit/Icon";
import { IconDisc } from "#/ui/kit/IconDisc";
import { radioProps } from "#/ui/kit/radioProps";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { MODE_CHOICES } from "#/ui/modeChoices";
import { useTheme } from "#/ui/theme";

const texts = onboard.mode;

/** The last step. The navigator opens the chosen mode once the server has noted that it is done. */
export function ModeChoiceScreen() {
  const navigation = useNavigation();
  const updateSettings = useUpdateSettings();
  const completeOnboarding = useCompleteOnboarding();
  const [chosen, setChosen] = useState<DefaultMode>();

  const submit = async () => {
    try {
      await updateSettings.mutateAsync({ defaultMode: chosen });
      await completeOnboarding.mutateAsync();
    } catch (failure) {
      showFailure(failure);
    }
  };

  return (
    <EntryScreen title={texts.title} subtitle={texts.switch_later}>
      <View role="radiogroup" aria-label={texts.title} style={styles.modes}>
        {MODE_CHOICES.map(({ mode, ...card }) => (
          <ModeOption
            key={mode}
            {...card}
            isChosen={mode === chosen}
            onChoose={() => setChosen(mode)}
            testID={`onboard-mode-${mode}`}
          />
        ))}
      </View>
      <Button
        label={common.next}
        onPress={() => void submit()}
        disabled={chosen === undefined}
        loading={updateSettings.isPending || completeOnboarding.isPending}
        testID="onboard-mode-submit"
      />
      <Touchable
        role="link"
        onPress={() => navigation.navigate("LegalDocs")}
        testID="onboard-mode-learn-more"
        style={styles.more}
      >
        <Text variant="secondary" color="textSecondary" style={styles.underlined}>
          {legal.mode_learn_more}
        </Text>
      </Touchable>
    </EntryScreen>
  );
}

type ModeOptionProps = {
  icon: IconName;
  title: string;
  hint: string;
  isChosen: boolean;
  onChoose: () => void;
  testID: string;
};

function ModeOption({ icon, title, hint, isChosen, onChoose, testID }: ModeOptionProps) {
  const { colors } = useTheme();
  return (
    <Touchable
      {...radioProps(isChosen)}
      onPress={onChoose}
      testID={testID}
      style={[
        styles.card,
        isChosen
          ? { backgroundColor: colors.brandLight, borderColor: colors.brandPrimary, ...thick }
          : { backgroundColor: colors.card, borderColor: colors.border },
      ]}
    >
      <IconDisc icon={icon} ground={isChosen ? colors.card : undefined} />
      <View style={styles.text}>
        <Text variant="cardTitle">{title}</Text>
        <Text variant="secondary" color="textSecondary">
          {hint}
        </Text>
      </View>
    </Touchable>
  );
}

// The border grows inwards, so that the text stays where it is.
const thick = { borderWidth: 2, padding: space.card - 1 };

const styles = StyleSheet.create({
  modes: { gap: space.row, marginBottom: space.item },
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    padding: space.card,
    borderWidth: 1,
    borderRadius: radius.card,
  },
  text: { flex: 1, gap: 4 },
  more: { alignSelf: "center", minHeight: size.touch, justifyContent: "center" },
  underlined: { textDecorationLine: "underline" },
});
