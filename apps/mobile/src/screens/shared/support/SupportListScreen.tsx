import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useSupportTickets } from "#/api/support";
import { support } from "#/i18n/ru/support";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Tabs } from "#/ui/kit/Tabs";
import { PagedList } from "#/ui/loaded/PagedList";
import { NoticeState } from "#/ui/notices/NoticeState";
import { TicketCard } from "./TicketCard";

const texts = support.list;

type Filter = "active" | "history";

const tabs = [
  { key: "active", label: texts.tab_active },
  { key: "history", label: texts.tab_history },
] as const;

export function SupportListScreen() {
  const navigation = useNavigation();
  const [filter, setFilter] = useState<Filter>("active");
  return (
    <InnerScreen title={texts.title}>
      <Tabs tabs={tabs} value={filter} onChange={setFilter} testPrefix="support-list-tab" />
      <Tickets key={filter} filter={filter} />
      <BottomBar>
        <Button
          label={texts.new_ticket}
          leadingIcon="plus"
          onPress={() => navigation.navigate("SupportCreate")}
          testID="support-list-new"
        />
      </BottomBar>
    </InnerScreen>
  );
}

function Tickets({ filter }: { filter: Filter }) {
  const navigation = useNavigation();
  const tickets = useSupportTickets(filter);
  return (
    <PagedList
      query={tickets}
      items={tickets.data?.pages.flatMap(({ items }) => items)}
      empty={<NoTickets filter={filter} />}
      failedText={texts.load_error}
      keyExtractor={({ ticketId }) => ticketId}
      renderItem={({ item }) => (
        <TicketCard
          ticket={item}
          onPress={() => navigation.navigate("SupportChat", { ticketId: item.ticketId })}
        />
      )}
      testID="support-list"
    />
  );
}

const NoTickets = ({ filter }: { filter: Filter }) =>
  filter === "active" ? (
    <NoticeState icon="life-buoy" title={texts.empty_active_title} body={texts.empty_active_body} />
  ) : (
    <NoticeState icon="clock" body={texts.empty_history} />
  );
