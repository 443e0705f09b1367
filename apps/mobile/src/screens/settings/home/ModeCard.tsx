import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useUpdateSettings } from "../../../api/account";
import { set } from "../../../i18n/ru/set";
import { useCurrentMode } from "../../../session/session";
import { showFailure } from "../../../ui/dialog/showFailure";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { radioProps } from "../../../ui/kit/radioProps";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { MODE_CHOICES } from "../../../ui/modeChoices";
import { useTheme } from "../../../ui/theme";

/** The navigator leaves for the new mode's home as soon as the server has agreed. */
export function ModeCard() {
  const current = useCurrentMode();
  const { mutate, isPending, variables } = useUpdateSettings();
  const { title } = set.mode_switch;
  return (
    <CardWithHeader title={title} bodyStyle={styles.body}>
      <View role="radiogroup" aria-label={title}>
        {MODE_CHOICES.map(({ mode, icon: _, ...choice }) => (
          <ModeRow
            key={mode}
            {...choice}
            isCurrent={mode === current}
            isNext={isPending && mode === variables.defaultMode}
            disabled={isPending || mode === current}
            onPress={() => mutate({ defaultMode: mode }, { onError: showFailure })}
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
    <Touchable
      {...radioProps(isCurrent)}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={styles.row}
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
    </Touchable>
  );
}

const styles = StyleSheet.create({
  body: { paddingVertical: space.item },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.touch,
    paddingVertical: space.item,
  },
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
