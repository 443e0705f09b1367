/*
 * Lets the user pick the theme preference from three segments, which read from and write to the
 * theme store directly.
 */
import { set } from "#/i18n/ru/set";
import { Section } from "#/ui/kit/Section";
import { Segments } from "#/ui/kit/Segments";
import { type ThemePreference, useThemeStore } from "#/ui/theme";

const texts = set.theme;
const choices: readonly ThemePreference[] = ["system", "light", "dark"];
/**
 * Built once at load. Each key also picks its label, so a new choice needs a text under the same
 * name.
 */
const options = choices.map((key) => ({ key, label: texts[key] }));

export function ThemeCard() {
  const { preference, setPreference } = useThemeStore();
  return (
    <Section title={texts.title}>
      <Segments
        label={texts.title}
        options={options}
        value={preference}
        onChange={setPreference}
        testPrefix="set-home-theme"
      />
    </Section>
  );
}
