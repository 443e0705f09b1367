import { StyleSheet, View } from "react-native";
import { profile_status } from "#/i18n/ru/mode/customer/profile_status";
import { operator_measures } from "#/i18n/ru/operator_measures";
import type { WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Tag } from "#/ui/kit/Tag";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { ZoneBadge, ZoneContent } from "./zoneTexts";

const looks = {
  success: { tone: "done", icon: "shield-check" },
  info: { tone: "wait", icon: "clock" },
  danger: { tone: "stop", icon: "shield-alert" },
} as const;

type Props = { badge: ZoneBadge; content: ZoneContent; testPrefix: string };

/** The account's status, what it means, and the way to support. */
export function ZoneStatus({ badge, content, testPrefix }: Props) {
  const navigation = useStack<WorkingParams & { SupportList: undefined }>();
  const { colors, words } = useTheme();
  const isNarrow = useIsNarrow();
  const { title, body, hasMeasure } = content;
  return (
    <InnerScreen title={profile_status.screen_title}>
      <ScreenScroll
        head={
          <StateHead {...looks[badge.color]} title={title} body={body}>
            <View style={!isNarrow && styles.badge}>
              <Tag text={badge.label} tone={{ bg: colors.card, fg: words[badge.color] }} />
            </View>
          </StateHead>
        }
        bar={
          <>
            {hasMeasure && (
              <Button
                label={operator_measures.entry_btn}
                onPress={() => navigation.navigate("OperatorMeasures")}
                testID={`${testPrefix}-measures`}
              />
            )}
            <Button
              label={profile_status.support_btn}
              variant={hasMeasure ? "plain" : "secondary"}
              onPress={() => navigation.navigate("SupportList")}
              testID={`${testPrefix}-support`}
            />
          </>
        }
      />
    </InnerScreen>
  );
}

// In line with the text above, not with its icon.
const styles = StyleSheet.create({ badge: { marginLeft: 48 + space.row } });
