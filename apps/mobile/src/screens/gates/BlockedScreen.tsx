import { ScrollView, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useSupportTickets } from "../../api/support";
import { blocked } from "../../i18n/ru/blocked";
import { operator_measures } from "../../i18n/ru/operator_measures";
import type { BlockedStackParams } from "../../navigation/params";
import { useStack } from "../../navigation/useStack";
import { Button } from "../../ui/kit/Button";
import { CardWithHeader } from "../../ui/kit/CardWithHeader";
import { Text } from "../../ui/kit/Text";
import { space } from "../../ui/metrics";
import { LogoutButton } from "./LogoutButton";

const texts = blocked;

export function BlockedScreen() {
  const navigation = useStack<BlockedStackParams>();
  const { top, bottom } = useSafeAreaInsets();
  const tickets = useSupportTickets("active");
  const appeal = tickets.data?.pages
    .flatMap(({ items }) => items)
    .find(({ source }) => source === "block_appeal");

  const openAppeal = () => {
    if (appeal) navigation.navigate("SupportChat", { ticketId: appeal.ticketId });
    else {
      const about = { source: "block_appeal", contextLabelKey: "context_block" };
      navigation.navigate("SupportCreate", about);
    }
  };

  return (
    <ScrollView
      contentContainerStyle={[
        styles.column,
        { paddingTop: top + space.screen, paddingBottom: bottom + space.screen },
      ]}
    >
      <CardWithHeader title={texts.title} tone="danger">
        <Text>{texts.body}</Text>
      </CardWithHeader>
      <Button
        label={operator_measures.entry_btn}
        variant="secondary"
        onPress={() => navigation.navigate("OperatorMeasures")}
        testID="blocked-operator-measures"
      />
      <Button
        label={appeal ? texts.appeal_continue_btn : texts.appeal_btn}
        disabled={tickets.isLoading}
        onPress={openAppeal}
        testID="blocked-appeal"
      />
      <Button
        label={texts.support_btn}
        variant="secondary"
        onPress={() => navigation.navigate("SupportList")}
        testID="blocked-support"
      />
      <LogoutButton label={texts.logout_btn} testID="blocked-logout" />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: space.screen, gap: space.block },
});
