/*
 * Lays out a form with fields in different conditions: filled, in error, empty with help and a
 * hint, multiline, not editable, and a bare `ThemedTextInput` for a short code. Four of them are
 * controlled by the states of `Fields`; the description and the phone have fixed values.
 * `FieldHelpProvider` encloses the header and the scroll view, so a field with `help` is rendered
 * inside it.
 */
import { useState } from "react";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { FieldHelpProvider } from "#/ui/kit/FieldHelp";
import { FormScrollView } from "#/ui/kit/FormScrollView";
import { Input } from "#/ui/kit/Input";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { space } from "#/ui/metrics";

export function Fields() {
  const [work, setWork] = useState("Забрать документы из МФЦ");
  // Ends in the middle of a word, as if still being typed. The error under this field is a
  // constant, so it stays whatever is entered.
  const [address, setAddress] = useState("ул. Трёхсвятс");
  const [packaging, setPackaging] = useState("");
  // Two characters of the four that `maxLength` allows, which leaves room to type two more.
  const [code, setCode] = useState("12");
  return (
    <FieldHelpProvider>
      <ScreenHeader title="Новая задача" onBack={() => {}} />
      <FormScrollView contentContainerStyle={{ padding: space.screen, gap: space.block }}>
        <Input label="Что нужно сделать" value={work} onChangeText={setWork} testID="work" />
        <Input
          label="Адрес"
          value={address}
          onChangeText={setAddress}
          error="Адрес ещё не привязан к точке — выберите из подсказок"
          testID="address"
        />
        <Input
          label="Упаковка"
          help={cargo_form.help.packaging}
          placeholder="Коробка, плёнка"
          hint="Как груз защищён в дороге"
          value={packaging}
          onChangeText={setPackaging}
        />
        <Input label="Описание" value="Два места" multiline numberOfLines={3} />
        <Input label="Телефон" value="+7 (912) 345-67-89" editable={false} />
        <ThemedTextInput
          value={code}
          onChangeText={setCode}
          aria-label="Код"
          maxLength={4}
          testID="code"
          style={{ width: 96, height: 56, padding: 12, textAlign: "center" }}
        />
      </FormScrollView>
    </FieldHelpProvider>
  );
}
