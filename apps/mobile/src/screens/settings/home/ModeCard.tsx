import { ActivityIndicator, Pressable, StyleSheet, View } from "react-native";
import { useCurrentMode } from "../../../app/session";
import { useTheme } from "../../../app/theme";
import { ruStrings } from "../../../i18n/ruStrings";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { radioProps } from "../../../ui/kit/radioProps";
import { Text } from "../../../ui/kit/Text";
import { radius, size } from "../../../ui/metrics";
import { MODE_CHOICES } from "../../../ui/modeChoices";
import { useSwitchMode } from "./useSwitchMode";

export function ModeCard() {
  const current = useCurrentMode();
  const { next, isPending, switchTo } = useSwitchMode();
  const { title } = ruStrings.set.mode_switch;
  return (
    <CardWithHeader title={title} bodyStyle={styles.body}>
      <View role="radiogroup" aria-label={title}>
        {MODE_CHOICES.map(({ mode, ...choice }) => (
          <ModeRow
            key={mode}
            {...choice}
            isCurrent={mode === current}
            isNext={mode === next}
            disabled={isPending || mode === current}
            onPress={() => switchTo(mode)}
            testID={`set-home-mode-${mode}`}
          />
        ))}
      </View>
    </CardWithHeader>
  );
}

type RowProps = {
  title: string;
  hint: string;
  isCurrent: boolean;
  isNext: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
};

function ModeRow({ title, hint, isCurrent, isNext, disabled, onPress, testID }: RowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      {...radioProps(isCurrent, onPress, disabled)}
      testID={testID}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.text}>
        <Text variant="bodyStrong">{title}</Text>
        <Text variant="label" color="textSecondary">
          {hint}
        </Text>
      </View>
      {isNext ? (
        <ActivityIndicator size="small" color={colors.brandPrimary} style={styles.mark} />
      ) : (
        <View
          style={[
            styles.mark,
            styles.ring,
            { borderColor: isCurrent ? colors.brandPrimary : colors.inputBorder },
          ]}
        >
          {isCurrent && <View style={[styles.dot, { backgroundColor: colors.brandPrimary }]} />}
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  body: { paddingVertical: 8 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: size.touch,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1, gap: 2 },
  mark: { width: 22, height: 22 },
  ring: {
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 2,
    borderRadius: radius.full,
  },
  dot: { width: 12, height: 12, borderRadius: radius.full },
});
