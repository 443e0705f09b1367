import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { identity } from "../../../../i18n/ru/mode/performer/identity";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { BottomBar } from "../../../../ui/kit/BottomBar";
import { Button } from "../../../../ui/kit/Button";
import type { IconName } from "../../../../ui/kit/Icon";
import { IconDisc } from "../../../../ui/kit/IconDisc";
import { ScreenHeader } from "../../../../ui/kit/ScreenHeader";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../../ui/theme";
import type { Ending } from "./useSelfieCheck";

const texts = identity.selfie_check;

type Look = {
  icon: IconName;
  color: ColorToken;
  ground: ColorToken;
  title: string;
  body: string;
  testID: string;
};

const looks: Record<Ending, Look> = {
  submitted: {
    icon: "check-circle",
    color: "success",
    ground: "brandLight",
    title: texts.success_title,
    body: texts.success_body,
    testID: "ident-selfie-check-close",
  },
  queued: {
    icon: "shield-check",
    color: "payoutText",
    ground: "payoutLight",
    title: texts.queued_title,
    body: texts.queued_body,
    testID: "ident-selfie-check-close",
  },
  declined: {
    icon: "shield-check",
    color: "warning",
    ground: "warningLight",
    title: texts.gate_declined_title,
    body: texts.gate_declined_body,
    testID: "ident-selfie-check-declined-close",
  },
};

/** The check is over for this screen; what follows comes as a notification. */
export function SelfieCheckDone({ ending }: { ending: Ending }) {
  const navigation = useStack<PerformerStackParams>();
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const { icon, color, ground, title, body, testID } = looks[ending];
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader title={texts.title} />
      <View style={styles.words}>
        <IconDisc icon={icon} size={72} color={colors[color]} ground={colors[ground]} />
        <Text role="heading" variant="title" style={styles.text}>
          {title}
        </Text>
        <Text color="textSecondary" style={styles.text}>
          {body}
        </Text>
      </View>
      <BottomBar>
        <Button label={texts.success_close} onPress={() => navigation.goBack()} testID={testID} />
      </BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  words: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: space.row,
    padding: 2 * space.screen,
  },
  text: { textAlign: "center" },
});
