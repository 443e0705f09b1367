import { useState } from "react";
import { CheckboxRow } from "../../apps/mobile/src/ui/kit/CheckboxRow";
import { LinkRow } from "../../apps/mobile/src/ui/kit/LinkRow";
import { Samples } from "./Sample";

export function Choices() {
  const [crane, setCrane] = useState(true);
  return (
    <Samples>
      <LinkRow title="Правила платформы" hint="Версия 2.0" onPress={() => {}} />
      <CheckboxRow label="Нужна погрузка краном" checked={crane} onPress={() => setCrane(!crane)} />
      <CheckboxRow label="Я понимаю" tone="danger" checked onPress={() => {}} />
    </Samples>
  );
}
