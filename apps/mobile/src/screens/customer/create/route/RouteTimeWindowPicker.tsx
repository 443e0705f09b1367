import { TIME_HHMM_RE } from "@quorvel/contract/common";
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { formatLocalHHmm } from "#/i18n/schedule";
import { DateTimeDialog } from "#/ui/kit/DateTimeDialog";
import { FieldLabel } from "#/ui/kit/FieldLabel";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const { labels, help } = cargo_form;

type Bound = "from" | "to";
type Window = { windowFrom: string; windowTo: string };

type Props = {
  /** "HH:MM" or empty, as is `to`. */
  from: string;
  to: string;
  onChange: (window: Window) => void;
  testID: string;
  required?: boolean;
  operation: RoutePointOperation;
};

const requiredLabels: Record<RoutePointOperation, string> = {
  pickup: labels.window_pickup,
  dropoff: labels.window_dropoff,
  both: labels.window_point,
};

/** The hours in which a point receives the vehicle. The form's gates check them. */
export function RouteTimeWindowPicker(props: Props) {
  const { from, to, onChange, testID, required = false, operation } = props;
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  const [asked, setAsked] = useState<Bound | null>(null);
  // Wide enough for a time and the clear button. In large type the boxes wrap.
  const box = { flex: 1, minWidth: 112 * fontScale };

  const choose = (time: Date) =>
    onChange({
      windowFrom: asked === "from" ? formatLocalHHmm(time) : from,
      windowTo: asked === "to" ? formatLocalHHmm(time) : to,
    });
  const clear = () => {
    setAsked(null);
    onChange({ windowFrom: "", windowTo: "" });
  };

  return (
    <View style={styles.column}>
      <FieldLabel
        label={required ? requiredLabels[operation] : labels.window_optional}
        entry={help.window}
      />
      <View style={styles.row}>
        <View style={box}>
          <TimeBox
            name={labels.window_from}
            value={from}
            onPress={() => setAsked("from")}
            testID={`${testID}-from`}
          />
        </View>
        <View style={box}>
          <TimeBox
            name={labels.window_to}
            value={to}
            onPress={() => setAsked("to")}
            testID={`${testID}-to`}
          />
          {(from !== "" || to !== "") && (
            <Touchable
              aria-label={labels.window_clear}
              onPress={clear}
              testID={`${testID}-clear`}
              style={styles.clear}
            >
              <View style={[styles.cross, { backgroundColor: colors.danger }]}>
                <Icon name="x" size={12} color={colors.white} strokeWidth={3} />
              </View>
            </Touchable>
          )}
        </View>
      </View>
      {asked && (
        <DateTimeDialog
          mode="time"
          value={startOf(asked, asked === "from" ? from : to)}
          onChosen={choose}
          onClose={() => setAsked(null)}
          testID={`${testID}-time`}
        />
      )}
    </View>
  );
}

type BoxProps = { name: string; value: string; onPress: () => void; testID: string };

function TimeBox({ name, value, onPress, testID }: BoxProps) {
  const { colors } = useTheme();
  return (
    <Touchable
      aria-label={fill(name, { value: value || labels.window_empty })}
      onPress={onPress}
      testID={testID}
      style={[styles.time, { backgroundColor: colors.inputBg, borderColor: colors.inputBorder }]}
    >
      <Text color={value ? "textPrimary" : "textTertiary"} style={styles.figures}>
        {value || "— : —"}
      </Text>
    </Touchable>
  );
}

/** The time at which the system's picker opens. */
function startOf(bound: Bound, value: string): Date {
  const usual = bound === "from" ? "09:00" : "18:00";
  const [hours = 0, minutes = 0] = (TIME_HHMM_RE.test(value) ? value : usual)
    .split(":")
    .map(Number);
  return new Date(new Date().setHours(hours, minutes, 0, 0));
}

const styles = StyleSheet.create({
  column: { gap: space.line },
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
  time: {
    minHeight: size.control,
    justifyContent: "center",
    paddingHorizontal: space.row,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  figures: { fontVariant: ["tabular-nums"] },
  clear: {
    position: "absolute",
    top: 0,
    bottom: 0,
    right: 0,
    width: size.touch,
    alignItems: "center",
    justifyContent: "center",
  },
  cross: { padding: 4, borderRadius: radius.full },
});
