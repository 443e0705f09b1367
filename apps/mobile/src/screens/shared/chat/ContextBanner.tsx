import { StyleSheet, View } from "react-native";
import { counterparty } from "../../../i18n/ru/counterparty";
import type { WorkingParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { Avatar } from "./Avatar";
import type { useChatContext } from "./useChatContext";

type Props = Pick<ReturnType<typeof useChatContext>, "person" | "taskTitle"> & { taskId: string };

export function ContextBanner({ person, taskTitle, taskId }: Props) {
  const { colors } = useTheme();
  const { navigate } = useStack<WorkingParams>();
  if (!person && taskTitle === null) return null;
  const look = [styles.row, { backgroundColor: colors.card, borderBottomColor: colors.border }];
  const content = (
    <>
      <Avatar name={person?.name ?? ""} url={person?.avatarUrl ?? null} size={36} />
      <View style={styles.text}>
        {person && (
          <Text variant="bodyStrong" numberOfLines={1}>
            {person.name}
          </Text>
        )}
        {taskTitle !== null && (
          <Text variant="label" color="textSecondary" numberOfLines={1}>
            {taskTitle}
          </Text>
        )}
      </View>
    </>
  );
  if (!person) return <View style={look}>{content}</View>;
  return (
    <Touchable
      aria-label={counterparty.open_hint}
      onPress={() => navigate("CounterpartyProfile", { taskId })}
      testID="chat-context-banner-open"
      style={look}
    >
      {content}
      <Icon name="chevron-right" color={colors.textSecondary} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.header,
    paddingHorizontal: space.screen,
    paddingVertical: space.item,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1 },
});
