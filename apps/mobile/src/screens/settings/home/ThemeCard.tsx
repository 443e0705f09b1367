import { StyleSheet, View } from "react-native";
import { set } from "../../../i18n/ru/set";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { radioProps } from "../../../ui/kit/radioProps";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size } from "../../../ui/metrics";
import { type ThemePreference, useTheme, useThemeStore } from "../../../ui/theme";

const texts = set.theme;
const choices: readonly ThemePreference[] = ["system", "light", "dark"];

export function ThemeCard() {
  const { colors } = useTheme();
  const { preference, setPreference } = useThemeStore();
  return (
    <CardWithHeader title={texts.title}>
      <View
        role="radiogroup"
        aria-label={texts.title}
        style={[styles.row, { backgroundColor: colors.formSection }]}
      >
        {choices.map((choice) => {
          const isChosen = choice === preference;
          return (
            <Touchable
              key={choice}
              {...radioProps(isChosen)}
              onPress={() => setPreference(choice)}
              testID={`set-home-theme-${choice}`}
              style={[styles.segment, isChosen && { backgroundColor: colors.brandPrimary }]}
            >
              <Text
                variant="secondaryStrong"
                numberOfLines={1}
                color={isChosen ? "white" : "textPrimary"}
              >
                {texts[choice]}
              </Text>
            </Touchable>
          );
        })}
      </View>
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", padding: 3, borderRadius: radius.control },
  segment: {
    flexGrow: 1,
    minHeight: size.touch,
    paddingHorizontal: 4,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control - 3,
  },
});
