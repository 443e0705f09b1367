import { StyleSheet } from "react-native";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { GateRow } from "#/ui/notices/GateRow";
import type { Application } from "./useApplication";

const stages: Record<Application["stage"], { button: string; note?: string }> = {
  open: {
    button: "Отправить заявку на проверку",
    note: "Данные ещё не отправлены на проверку.",
  },
  locked: {
    button: "Заявка на проверке",
    note: "Заявка отправлена. Дождитесь результата проверки.",
  },
  reviewed: {
    button: "Заявка проверена",
    note: "Повторная отправка нужна только после изменения данных или документов.",
  },
};

type Props = { application: Application; onGate: () => void };

/** Sends the application, or says what it lacks and leads there. */
export function ApplyBar({ application, onGate }: Props) {
  const { gates, stage, isSending, send } = application;
  const [first, ...others] = gates;
  const { button, note } = stages[stage];
  return (
    <>
      {first && !isSending && (
        <GateRow
          message={first.message}
          more={others.length > 0 ? `ещё ${others.length}` : undefined}
          arrow="arrow-right"
          hint="Перейти к причине, которая мешает отправить заявку"
          onPress={onGate}
          testID="cargo-admission-gate"
        />
      )}
      {!first && note && (
        <Text variant="label" color="textSecondary" style={styles.note}>
          {note}
        </Text>
      )}
      <Button
        label={button}
        disabled={first !== undefined || stage !== "open"}
        loading={isSending}
        onPress={send}
      />
    </>
  );
}

const styles = StyleSheet.create({ note: { textAlign: "center" } });
