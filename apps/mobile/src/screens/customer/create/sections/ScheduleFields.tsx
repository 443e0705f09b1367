import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { serverNow } from "#/base/serverClock";
import { fill } from "#/i18n/fill";
import { create } from "#/i18n/ru/mode/customer/create";
import { formatLocalDate, formatLocalHHmm, localDayKey } from "#/i18n/schedule";
import { DateTimeDialog } from "#/ui/kit/DateTimeDialog";
import { FieldLabel } from "#/ui/kit/FieldLabel";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import {
  daysAhead,
  findStartProblem,
  getDefaultStartTime,
  isTime,
  localMoment,
  readDay,
} from "../schedule";
import type { TaskKind } from "../taskKind";
import { PickField } from "./PickField";

/** The day, and the time. In a cargo task the route's time windows decide the time. */
export function ScheduleFields({ kind }: { kind: TaskKind }) {
  const set = useCustCreateDraft((draft) => draft.set);
  const scheduledDate = useCustCreateDraft((draft) => draft.scheduledDate);
  const scheduledTime = useCustCreateDraft((draft) => draft.scheduledTime);
  const [asked, setAsked] = useState<"date" | "time">();
  const ask = (mode: "date" | "time") => () => {
    Keyboard.dismiss();
    setAsked(mode);
  };

  return (
    <View style={styles.section}>
      <FieldLabel label={create.schedule_label} />
      <View style={styles.row}>
        <PickField
          icon="calendar"
          value={scheduledDate}
          placeholder={create.schedule_date_placeholder}
          onPress={ask("date")}
          testID="cust-create-date"
        />
        {!kind.routeMode && (
          <PickField
            icon="clock"
            value={scheduledTime}
            placeholder={create.schedule_time_placeholder}
            onPress={ask("time")}
            testID="cust-create-time"
          />
        )}
      </View>
      <ScheduleWarning kind={kind} />
      {asked === "date" && (
        <DayDialog
          date={readDay(scheduledDate)}
          maxDaysAhead={kind.maxDaysAhead}
          onChosen={(day) => set("scheduledDate", formatLocalDate(day))}
          onClose={() => setAsked(undefined)}
        />
      )}
      {asked === "time" && (
        <DateTimeDialog
          mode="time"
          value={
            isTime(scheduledTime)
              ? localMoment(localDayKey(serverNow()), scheduledTime)
              : getDefaultStartTime()
          }
          onChosen={(time) => set("scheduledTime", formatLocalHHmm(time))}
          onClose={() => setAsked(undefined)}
          testID="cust-create-time-picker"
        />
      )}
    </View>
  );
}

function ScheduleWarning({ kind: { routeMode, maxDaysAhead } }: { kind: TaskKind }) {
  const problem = useCustCreateDraft(({ scheduledDate, scheduledTime }) =>
    findStartProblem(readDay(scheduledDate), routeMode ? "" : scheduledTime, {
      now: serverNow(),
      maxDaysAhead,
    }),
  );
  if (!problem) return null;
  return (
    <Text variant="label" color="danger" aria-live="polite">
      {problem === "past"
        ? "Время уже прошло — выберите момент в будущем."
        : fill(create.schedule_date_out_of_range, { days: maxDaysAhead })}
    </Text>
  );
}

type DayDialogProps = {
  date: string;
  maxDaysAhead: number;
  onChosen: (day: Date) => void;
  onClose: () => void;
};

function DayDialog({ date, maxDaysAhead, onChosen, onClose }: DayDialogProps) {
  const [today] = useState(() => serverNow());
  return (
    <DateTimeDialog
      mode="date"
      // The default start is an hour ahead: late in the evening that is tomorrow.
      value={date ? localMoment(date, "12:00") : getDefaultStartTime(today)}
      earliest={today}
      latest={daysAhead(today, maxDaysAhead)}
      onChosen={onChosen}
      onClose={onClose}
      testID="cust-create-date-picker"
    />
  );
}

const styles = StyleSheet.create({
  section: { gap: space.item },
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.row },
});
