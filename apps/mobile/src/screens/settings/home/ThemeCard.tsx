import { set } from "../../../i18n/ru/set";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { Segments } from "../../../ui/kit/Segments";
import { type ThemePreference, useThemeStore } from "../../../ui/theme";

const texts = set.theme;
const choices: readonly ThemePreference[] = ["system", "light", "dark"];
const options = choices.map((key) => ({ key, label: texts[key] }));

export function ThemeCard() {
  const { preference, setPreference } = useThemeStore();
  return (
    <CardWithHeader title={texts.title}>
      <Segments
        label={texts.title}
        options={options}
        value={preference}
        onChange={setPreference}
        testPrefix="set-home-theme"
      />
    </CardWithHeader>
  );
}
