import type { ServiceAct } from "@quorvel/contract/service-acts";
import { StyleSheet, View } from "react-native";
import { errCode } from "../../../../base/errors";
import { fill } from "../../../../i18n/fill";
import { formatRubKop } from "../../../../i18n/money";
import { business_customer } from "../../../../i18n/ru/business_customer";
import { counterparty } from "../../../../i18n/ru/counterparty";
import { service_acts as texts } from "../../../../i18n/ru/service_acts";
import { formatPaperDate } from "../../../../i18n/schedule";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Row, Rows } from "../../../../ui/kit/Row";
import { StateTag } from "../../../../ui/kit/StateTag";
import { Steps } from "../../../../ui/kit/Steps";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { InlineNotice } from "../../../../ui/notices/InlineNotice";
import { ActAcceptance } from "./ActAcceptance";
import { ActErrorReport } from "./ActErrorReport";
import { ActSigning } from "./ActSigning";
import { actStatus, actSteps } from "./actStatus";
import { type ActActions, useActActions } from "./useActActions";

/** What was done for how much, and what the reader's side may do about the act now. */
export function ActCard({ act }: { act: ServiceAct }) {
  const navigation = useStack<CustomerStackParams>();
  const actions = useActActions(act);
  const isPerformer = act.role === "performer";
  const steps = actSteps(act);
  const openPaper = () =>
    actions.open((uri) => {
      // On a slow network the reader may have gone on.
      if (!navigation.isFocused()) return;
      navigation.navigate("BusinessDocument", { uri, title: texts.document_title });
    });
  return (
    <Rows>
      <View>
        <Head act={act} />
        <Row
          icon={isPerformer ? "building-2" : "user"}
          title={
            isPerformer
              ? fill(texts.customer, { name: act.customerName })
              : fill(texts.performer, { name: act.performerName })
          }
          onPress={() => navigation.navigate("CounterpartyProfile", { taskId: act.taskId })}
          accessibilityHint={counterparty.open_hint}
          testID="service-act-counterparty"
        />
        <Amount kopecks={act.amountKop} />
      </View>
      <Row
        icon="file-text"
        title={texts.open}
        onPress={openPaper}
        disabled={actions.busy}
        loading={actions.running === "open"}
      />
      <View style={styles.part}>
        {steps.length > 0 && <Steps steps={steps} />}
        {act.contestedReason ? (
          <InlineNotice tone="error" title={texts.contested} body={act.contestedReason} />
        ) : null}
        {/* Above the field in use, for the keyboard hides what is below. */}
        <Failure {...actions} />
        {isPerformer ? (
          <>
            {!act.signedAt && <ActSigning act={act} actions={actions} />}
            <ActErrorReport act={act} actions={actions} />
          </>
        ) : (
          act.signedAt &&
          !act.acceptedAt &&
          !act.contestedAt && <ActAcceptance act={act} actions={actions} />
        )}
      </View>
    </Rows>
  );
}

function Head({ act }: { act: ServiceAct }) {
  const { state, text } = actStatus(act, act.role);
  return (
    <View style={styles.head}>
      <Text variant="cardTitle">{act.title}</Text>
      <View style={styles.marks}>
        <StateTag state={state} text={text} />
        <Text variant="label" color="textSecondary">
          {fill(texts.created, { date: formatPaperDate(act.createdAt) })}
        </Text>
      </View>
    </View>
  );
}

/** The sum is what the card is read for; the words behind it are small. */
function Amount({ kopecks }: { kopecks: number }) {
  const words = fill(texts.amount, { amount: formatRubKop(kopecks) }).replace(" ₽", "\u00A0₽");
  const [sum, ...tax] = words.split(/(?= · )/);
  return (
    <Text variant="hero" style={styles.amount}>
      {sum}
      <Text color="textSecondary" style={styles.tax}>
        {tax}
      </Text>
    </Text>
  );
}

/** Whoever may not act for the business yet is led to where that is settled. */
function Failure({ failure, forgetFailure }: Pick<ActActions, "failure" | "forgetFailure">) {
  const { navigate } = useStack<CustomerStackParams>();
  if (!failure) return null;
  const way = ways[errCode(failure.error)];
  return (
    <InlineNotice
      tone="error"
      title={failure.title}
      body={failure.text}
      {...(way && {
        actionLabel: way.label,
        onAction: () => {
          // By the time they come back it may be settled.
          forgetFailure();
          navigate("CustomerBusiness", { verifyRepresentative: way.byPassport });
        },
      })}
      testID="service-act-action-error"
    />
  );
}

const ways: Partial<Record<string, { label: string; byPassport: boolean }>> = {
  ACT_REPRESENTATIVE_UNCONFIRMED: {
    label: business_customer.representative_identity_submit,
    byPassport: true,
  },
  ACT_AUTHORITY_UNCONFIRMED: { label: business_customer.profile_title, byPassport: false },
};

const styles = StyleSheet.create({
  head: { gap: space.line, padding: space.card, paddingBottom: space.item },
  marks: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  amount: { paddingHorizontal: space.card, paddingTop: space.item, paddingBottom: space.row },
  // Not as bold as the sum that it stands in.
  tax: { fontWeight: "400" },
  part: { gap: space.block, padding: space.card },
});
