/*
 * Shows two checkbox rows: one that its press toggles, and one in the danger tone that stays
 * checked.
 */
import { useState } from "react";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { Samples } from "./Sample";

export function Choices() {
  const [crane, setCrane] = useState(true);
  return (
    <Samples>
      <CheckboxRow label="Нужна погрузка краном" checked={crane} onPress={() => setCrane(!crane)} />
      <CheckboxRow label="Я понимаю" tone="danger" checked onPress={() => {}} />
    </Samples>
  );
}
