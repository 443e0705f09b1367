import type { PerformerWorkMode } from "@quorvel/contract/tax-status";
import { View } from "react-native";
import { useCategories } from "#/api/categories";
import { become_ip_npd } from "#/i18n/ru/mode/performer/become_ip_npd";
import { Row, Rows } from "#/ui/kit/Row";
import { workModeLabels } from "../workMode";

const choices = [
  { mode: "self_employed", hint: "Плательщик НПД без статуса ИП" },
  { mode: "ip_npd", hint: "Индивидуальный предприниматель на НПД" },
  { mode: "ip", hint: "Индивидуальный предприниматель без НПД" },
] as const satisfies { mode: PerformerWorkMode; hint: string }[];

type Props = {
  /** Empty if neither the performer nor the tax service has named one. */
  mode: PerformerWorkMode | null | undefined;
  /** The choice that is on its way to the server. */
  declared: PerformerWorkMode | undefined;
  isLocked: boolean;
  onChoose: (mode: PerformerWorkMode) => void;
  onBecomeIpNpd: (() => void) | undefined;
};

export function WorkModeChoice({ mode, declared, isLocked, onChoose, onBecomeIpNpd }: Props) {
  const hasFreight = useHasFreight();
  return (
    <View role="radiogroup">
      <Rows bare>
        {choices.flatMap((choice) => [
          <Row
            key={choice.mode}
            title={workModeLabels[choice.mode]}
            hint={choice.hint}
            chosen={choice.mode === mode}
            disabled={isLocked || choice.mode === mode}
            loading={choice.mode === declared}
            onPress={() => onChoose(choice.mode)}
            testID={`work-mode-${choice.mode}`}
          />,
          choice.mode === "self_employed" &&
            mode === choice.mode &&
            hasFreight &&
            onBecomeIpNpd && (
              <Row
                key="freight"
                title={become_ip_npd.work_mode_link}
                onPress={onBecomeIpNpd}
                testID="work-mode-become-ip-npd"
              />
            ),
        ])}
      </Rows>
    </View>
  );
}

/** Whether there is cargo work here, which only entrepreneurs may do. */
function useHasFreight(): boolean {
  const categories = useCategories().data?.items ?? [];
  return categories
    .flatMap((each) => [each, ...each.children])
    .some(({ requiresIp }) => requiresIp);
}
