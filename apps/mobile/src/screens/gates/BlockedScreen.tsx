/*
 * Tells a blocked user why the application is closed and offers the ways on from here. The appeal
 * button depends on the active support tickets: if one has the source `block_appeal`, its chat is
 * opened, otherwise the form for a new ticket is opened with that same source.
 */
import { useSupportTickets } from "#/api/support";
import { blocked } from "#/i18n/ru/blocked";
import { operator_measures } from "#/i18n/ru/operator_measures";
import type { BlockedStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { GateScreen } from "./GateScreen";
import { LogoutButton } from "./LogoutButton";

const texts = blocked;

export function BlockedScreen() {
  const navigation = useStack<BlockedStackParams>();
  const tickets = useSupportTickets("active");
  // Searches the pages loaded so far and takes the first match. Without data `appeal` is
  // undefined, so the button is disabled during loading, lest a press start a second appeal.
  const appeal = tickets.data?.pages
    .flatMap(({ items }) => items)
    .find(({ source }) => source === "block_appeal");

  const openAppeal = () => {
    if (appeal) navigation.navigate("SupportChat", { ticketId: appeal.ticketId });
    else {
      // The source has to stay the same string as in the search above.
      const about = { source: "block_appeal", contextLabelKey: "context_block" };
      navigation.navigate("SupportCreate", about);
    }
  };

  return (
    <GateScreen icon="shield-alert" tone="grave" title={texts.title} text={texts.body}>
      <Button
        label={appeal ? texts.appeal_continue_btn : texts.appeal_btn}
        disabled={tickets.isLoading}
        onPress={openAppeal}
        testID="blocked-appeal"
      />
      <Button
        label={operator_measures.entry_btn}
        variant="secondary"
        onPress={() => navigation.navigate("OperatorMeasures")}
        testID="blocked-operator-measures"
      />
      <Button
        label={texts.support_btn}
        variant="secondary"
        onPress={() => navigation.navigate("SupportList")}
        testID="blocked-support"
      />
      <LogoutButton label={texts.logout_btn} testID="blocked-logout" />
    </GateScreen>
  );
}
