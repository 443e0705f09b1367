import type { TasksMyActiveFilter } from "@quorvel/contract/task-lists";
import { StyleSheet } from "react-native";
import { usePerformersAvailable } from "#/api/tasks";
import { fill } from "#/i18n/fill";
import { about } from "#/i18n/ru/about";
import { customer } from "#/i18n/ru/mode/customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { NoticeState } from "#/ui/notices/NoticeState";
import { approxFloor } from "./approxFloor";

export const EmptyTasks = ({ tab }: { tab: TasksMyActiveFilter }) =>
  tab === "active" ? (
    <NoActiveTasks />
  ) : (
    <NoticeState
      icon="check-check"
      title={customer.empty_history_title}
      body={customer.empty_history_body}
    />
  );

function NoActiveTasks() {
  const navigation = useStack<CustomerStackParams>();
  return (
    <NoticeState
      icon="clipboard-list"
      title={customer.empty_active_title}
      body={customer.empty_active_body}
    >
      <Button
        label={customer.empty_active_cta}
        variant="secondary"
        onPress={() => navigation.navigate("CustCreate")}
        testID="customer-home-empty-cta"
      />
      <Button
        label={about.cta_label}
        variant="ghost"
        onPress={() => navigation.navigate("AboutQuorvel")}
        testID="customer-home-empty-about"
      />
      <PerformersLine />
    </NoticeState>
  );
}

function PerformersLine() {
  const available = usePerformersAvailable().data;
  const count = approxFloor(available?.count ?? 0);
  if (count === 0) return null;
  const zone = available?.zoneNamePrepositional;
  return (
    <Text
      variant="secondary"
      color="brandPrimary"
      style={styles.performers}
      testID="customer-home-empty-performers"
    >
      {zone
        ? fill(customer.empty_performers_zone, { zone, count })
        : fill(customer.empty_performers_noZone, { count })}
    </Text>
  );
}

const styles = StyleSheet.create({
  performers: { textAlign: "center" },
});
