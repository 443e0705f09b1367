import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Badge, type BadgeVariant } from "../../apps/mobile/src/ui/kit/Badge";
import { CheckboxRow } from "../../apps/mobile/src/ui/kit/CheckboxRow";
import { ChoiceRow } from "../../apps/mobile/src/ui/kit/ChoiceRow";
import { FieldHelpButton } from "../../apps/mobile/src/ui/kit/FieldHelp";
import { HomeHeader } from "../../apps/mobile/src/ui/kit/HomeHeader";
import { IconButton } from "../../apps/mobile/src/ui/kit/IconButton";
import { LinkRow } from "../../apps/mobile/src/ui/kit/LinkRow";
import { SelectionChip } from "../../apps/mobile/src/ui/kit/SelectionChip";
import { Tabs } from "../../apps/mobile/src/ui/kit/Tabs";
import { CountBadge } from "../../apps/mobile/src/ui/notices/CountBadge";
import { Sample, Samples } from "./Sample";

const reasons = ["Больше не нужно", "Исполнитель не отвечает", "Другая причина"];
const badges: BadgeVariant[] = ["category", "payout", "success", "info", "neutral"];
const tabs = [
  { key: "active", label: "Активные" },
  { key: "history", label: "История" },
] as const;

export function Choices() {
  const [tab, setTab] = useState<"active" | "history">("active");
  const [reason, setReason] = useState("Больше не нужно");
  const [crane, setCrane] = useState(true);
  return (
    <>
      <HomeHeader title="Ищу помощника">
        <IconButton icon="bell" label="События" onPress={() => {}}>
          <CountBadge count={3} style={styles.corner} />
        </IconButton>
        <IconButton icon="user" label="Профиль" onPress={() => {}} />
      </HomeHeader>
      <Tabs options={tabs} value={tab} onChange={setTab} testPrefix="tab" />
      <Samples>
        <LinkRow
          title="Статус профиля"
          hint="Что это значит"
          trailing={<Badge label="В порядке" colors={{ text: "#1D9E75" }} />}
          onPress={() => {}}
        />
        <View style={styles.row}>
          {badges.map((variant) => (
            <Badge key={variant} variant={variant} label="Ждёт оплаты" />
          ))}
        </View>
        <Sample of="Один или несколько из нескольких">
          <View role="radiogroup" aria-label="Коротко" style={styles.row}>
            {reasons.map((label) => (
              <SelectionChip
                key={label}
                label={label}
                selected={label === reason}
                onPress={() => setReason(label)}
              />
            ))}
            <SelectionChip label="Диван" multiple selected={crane} onPress={() => {}} disabled />
          </View>
          <View role="radiogroup" aria-label="Причина" style={styles.column}>
            {reasons.map((label) => (
              <ChoiceRow
                key={label}
                label={label}
                selected={label === reason}
                onPress={() => setReason(label)}
              />
            ))}
          </View>
          <CheckboxRow
            label="Нужна погрузка краном"
            checked={crane}
            onPress={() => setCrane(!crane)}
            trailing={<FieldHelpButton entry={{ title: "Кран", text: "" }} />}
          />
        </Sample>
      </Samples>
    </>
  );
}

const styles = StyleSheet.create({
  corner: { top: 2, right: 0 },
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  column: { gap: 8 },
});
