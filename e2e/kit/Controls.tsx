/*
 * Shows the buttons, chips, segments and switches in their various states, and lets them be tried.
 * Each control gets its value from the state in Controls and reports a change back to it, so what
 * it shows is what the state holds. The buttons share one counter, shown in the heading of the
 * first sample.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button, type ButtonVariant } from "#/ui/kit/Button";
import { FilterChips } from "#/ui/kit/FilterChips";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Segments } from "#/ui/kit/Segments";
import { Switch } from "#/ui/kit/Switch";
import { Sample, Samples } from "./Sample";

/**
 * The type checks the names but not that the list is complete: a new variant has to be added by
 * hand. Each name is also its button's test identifier.
 */
const variants: ButtonVariant[] = [
  "primary",
  "danger",
  "secondary",
  "secondaryOutlined",
  "ghost",
  "plain",
];

/**
 * Without "as const" the keys would widen to string and no longer fit the state, which takes only
 * "list" or "map".
 */
const views = [
  { key: "list", label: "Список" },
  { key: "map", label: "Карта" },
] as const;

/**
 * The key is the position in the row, so the initial "1" selects "Курьер", and a change of order
 * selects something else.
 */
const categories = ["Грузчики", "Курьер", "Уборка", "Ремонт", "Сад", "Компьютеры"].map(
  (label, at) => ({ key: String(at), label }),
);

/**
 * Here the key is the distance itself: "5" gives "5 км", wherever it stands in the row.
 */
const radii = ["3", "5", "10", "15", "30"].map((key) => ({ key, label: `${key} км` }));

export function Controls() {
  const [presses, setPresses] = useState(0);
  const [category, setCategory] = useState("1");
  const [radius, setRadius] = useState("5");
  const [view, setView] = useState<"list" | "map">("map");
  // Two switches show this value, the second one reversed. Turning the second on calls
  // setOn(false), so the first goes off in the same render.
  const [on, setOn] = useState(true);
  // The disabled and the loading button get this handler too, so the counter would reveal a press
  // that they let through.
  const press = () => setPresses(presses + 1);
  return (
    <Samples>
      <Sample of={`Нажатий: ${presses}`}>
        {variants.map((variant) => (
          <Button
            key={variant}
            variant={variant}
            label="Опубликовать"
            onPress={press}
            testID={variant}
          />
        ))}
      </Sample>
      <Sample of="Недоступна, занята, с точкой, со значком, с длинным текстом">
        <Button label="Опубликовать" onPress={press} disabled />
        <Button label="Опубликовать" onPress={press} loading testID="loading" />
        <Button label="Проверить оплату" onPress={press} variant="secondary" showDot />
        <Button label="Дальше" onPress={press} variant="ghost" trailingIcon="arrow-right" />
        <Button
          label="Я прочитал условия и согласен на обработку персональных данных"
          onPress={press}
          variant="secondaryOutlined"
          trailingIcon="chevron-right"
        />
      </Sample>
      <Sample of="Один выбор из ряда">
        <FilterChips
          options={categories}
          value={category}
          onChange={setCategory}
          testPrefix="category"
        />
        <FilterChips
          options={radii}
          value={radius}
          onChange={setRadius}
          testPrefix="radius"
          quiet
          even
        />
      </Sample>
      <Segments
        label="Показать"
        options={views}
        value={view}
        onChange={setView}
        testPrefix="view"
      />
      <View style={styles.row}>
        <Switch value={on} onValueChange={setOn} aria-label="Уведомления" />
        <Switch value={!on} onValueChange={(off) => setOn(!off)} aria-label="Тишина" />
        <Switch value disabled aria-label="Занято" />
        <LoadingIndicator />
        <LoadingIndicator size="large" />
      </View>
    </Samples>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 16 },
});
