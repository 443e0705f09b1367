import type { ServiceAct } from "@quorvel/contract/service-acts";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { errCode } from "#/base/errors";
import { fill } from "#/i18n/fill";
import { formatRubKop } from "#/i18n/money";
import { business_customer } from "#/i18n/ru/business_customer";
import { counterparty } from "#/i18n/ru/counterparty";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { formatPaperDate } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Icon } from "#/ui/kit/Icon";
import { Row, Rows } from "#/ui/kit/Row";
import { StateMark } from "#/ui/kit/StateMark";
import { StateTag } from "#/ui/kit/StateTag";
import { Steps } from "#/ui/kit/Steps";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useTheme } from "#/ui/theme";
import { ActAcceptance } from "./ActAcceptance";
import { ActErrorReport } from "./ActErrorReport";
import { ActSigning } from "./ActSigning";
import { actStatus, actSteps, waitsForReader } from "./actStatus";
import { type ActActions, useActActions } from "./useActActions";

/** One act: the work, its price, and what the user can do about the act now. */
export function ActCard({ act }: { act: ServiceAct }) {
  const navigation = useStack<CustomerStackParams>();
  const actions = useActActions(act);
  const isPerformer = act.role === "performer";
  const steps = actSteps(act);
  const openPaper = () =>
    actions.open((uri) => {
      // On a slow network the user may have left the screen.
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
        <Paper kopecks={act.amountKop} actions={actions} onOpen={openPaper} />
      </View>
      <View style={styles.part}>
        {steps.length > 0 && <Steps steps={steps} />}
        {act.contestedReason ? (
          <InlineNotice tone="error" title={texts.contested} body={act.contestedReason} />
        ) : null}
        {/* Above the fields, because the keyboard hides what is below them. */}
        <Failure {...actions} />
        {isPerformer ? (
          <>
            {!act.signedAt && <ActSigning act={act} actions={actions} />}
            <ActErrorReport act={act} actions={actions} />
          </>
        ) : (
          waitsForReader(act) && <ActAcceptance act={act} actions={actions} />
        )}
      </View>
    </Rows>
  );
}

/** An amber head marks the acts in a list that wait for the user. */
function Head({ act }: { act: ServiceAct }) {
  const { colors } = useTheme();
  const { state, text } = actStatus(act, act.role);
  const isAsking = waitsForReader(act);
  return (
    <View style={[styles.head, isAsking && { backgroundColor: colors.payoutLight }]}>
      <View style={styles.title}>
        {isAsking && <StateMark state="todo" side={22} />}
        <Text variant="cardTitle" style={styles.words}>
          {act.title}
        </Text>
      </View>
      <View style={styles.marks}>
        {isAsking && state === "todo" ? (
          <Tag text={text} tone="asking" />
        ) : (
          <StateTag state={state} text={text} />
        )}
        <Text variant="label" color="textSecondary">
          {fill(texts.created, { date: formatPaperDate(act.createdAt) })}
        </Text>
      </View>
    </View>
  );
}

type PaperProps = { kopecks: number; actions: ActActions; onOpen: () => void };

/** The sum in large type, with the tax in small type behind it, and the way to the PDF. */
function Paper({ kopecks, actions: { busy, running }, onOpen }: PaperProps) {
  const { colors } = useTheme();
  const words = fill(texts.amount, { amount: formatRubKop(kopecks) }).replace(" ₽", "\u00A0₽");
  const [sum, ...tax] = words.split(/(?= · )/);
  const isOpening = running === "open";
  return (
    <Touchable
      aria-label={`${words}, ${texts.open}`}
      aria-busy={isOpening}
      disabled={busy}
      onPress={onOpen}
      style={styles.paper}
    >
      <Text variant="textHeading" style={styles.sum}>
        {sum}
        <Text variant="label" color="textSecondary" style={styles.tax}>
          {tax}
        </Text>
      </Text>
      <View style={styles.open}>
        {isOpening && <ActivityIndicator size="small" color={colors.brandText} />}
        <Text variant="secondaryStrong" color="brandPrimary">
          {texts.open}
        </Text>
        <Icon name="chevron-right" size={18} color={colors.textTertiary} />
      </View>
    </Touchable>
  );
}

/** Tells of a failure. A user who may not act for the business yet is led to its screen. */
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
          // By the time the user comes back, the problem may be solved.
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
  head: { gap: space.line, padding: space.card, paddingVertical: space.row },
  title: { flexDirection: "row", gap: space.item },
  words: { flexShrink: 1 },
  marks: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  paper: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.item,
    minHeight: size.touch,
    paddingHorizontal: space.card,
    paddingBottom: space.item,
  },
  sum: { flexGrow: 1 },
  // Less bold than the sum, in whose line it stands.
  tax: { fontWeight: "400" },
  open: { flexDirection: "row", alignItems: "center", gap: 4 },
  part: { gap: space.row, padding: space.card },
});
