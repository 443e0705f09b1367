import type { TaskPerformerSummary } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { counterparty } from "../../../../i18n/ru/counterparty";
import { legal } from "../../../../i18n/ru/legal";
import { accepted } from "../../../../i18n/ru/mode/customer/accepted";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Card } from "../../../../ui/kit/Card";
import { Icon } from "../../../../ui/kit/Icon";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import { Avatar } from "../../../../ui/media/Avatar";
import { radius, space } from "../../../../ui/metrics";
import { InfoBanner } from "../../../../ui/notices/InfoBanner";
import { useTheme } from "../../../../ui/theme";
import { StarLine } from "../../../shared/task/StarLine";
import { useDisclosures } from "../../legal/useDisclosures";

type Props = { performer: TaskPerformerSummary; taskId: string };

/** Who comes, and whom the contract is with. */
export function PerformerBlock({ performer, taskId }: Props) {
  const navigation = useStack<CustomerStackParams>();
  const { colors } = useTheme();
  const { operatorRole } = useDisclosures();
  const { firstName, lastNameInitial, avatarUrl } = performer;
  return (
    <View style={styles.block}>
      <Touchable
        aria-label={counterparty.open_hint}
        onPress={() => navigation.navigate("CounterpartyProfile", { taskId })}
        testID="cust-performer-block-open"
        style={styles.touchable}
      >
        <Card style={styles.row}>
          <Avatar name={firstName} url={avatarUrl} size={48} />
          <View style={styles.text}>
            <Text variant="small" color="textSecondary">
              {accepted.performer_block_title}
            </Text>
            <Text variant="cardTitle" numberOfLines={1}>
              {`${firstName} ${lastNameInitial}`.trim()}
            </Text>
            <StarLine text={statistics(performer)} variant="label" color="textSecondary" />
          </View>
          <Icon name="chevron-right" color={colors.textTertiary} />
        </Card>
      </Touchable>
      {operatorRole && (
        <InfoBanner
          text={legal.operator_disclaimer}
          linkLabel={legal.read_more}
          onLinkPress={() => navigation.navigate("PolicyDoc", { docType: "customer_offer" })}
          testID="cust-performer-legal-disclaimer"
        />
      )}
    </View>
  );
}

function statistics({ ratingAvg, ratingCount, completionRate }: TaskPerformerSummary): string {
  const rating =
    ratingAvg === null || !ratingCount
      ? accepted.no_rating
      : `${ratingAvg.toFixed(1)} · ${ratingCount}`;
  const completion =
    completionRate === null ? accepted.completion_dash : `${Math.round(completionRate)}%`;
  return `${rating} · ${accepted.completion_label} ${completion}`;
}

const styles = StyleSheet.create({
  block: { gap: space.item },
  touchable: { borderRadius: radius.card },
  row: { flexDirection: "row", alignItems: "center", gap: space.row },
  text: { flex: 1 },
});
