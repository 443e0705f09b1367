import type {
  PayoutStatusAction,
  PayoutStatusResponse,
  PayoutStatusRowTone,
  PayoutStatusSection,
  PayoutStatusTone,
} from "@quorvel/contract/payouts";
import { payoutStatusKey } from "#/api/keys";
import { usePayoutStatus } from "#/api/payouts";
import { payout_requisites } from "#/i18n/ru/mode/performer/payout_requisites";
import { payout_status as texts } from "#/i18n/ru/mode/performer/payout_status";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useAuthStore } from "#/session/session";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Button } from "#/ui/kit/Button";
import type { IconName } from "#/ui/kit/Icon";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateHead } from "#/ui/kit/StateHead";
import { type State, StateMark, stateWordColor } from "#/ui/kit/StateMark";
import { Loaded } from "#/ui/loaded/Loaded";

/** Whether money can reach the performer now, and what stands in its way, in the server's words. */
export function PerformerPayoutStatusScreen() {
  // The performer may have just met a requirement on one of the screens that this one leads to.
  useOutdatedOnFocus(payoutStatusKey);
  return (
    <InnerScreen title={texts.title}>
      <Loaded query={usePayoutStatus()} failedText={texts.load_error}>
        {(status) => <Status status={status} />}
      </Loaded>
    </InnerScreen>
  );
}

const heads: Record<PayoutStatusTone, { tone: State; icon: IconName }> = {
  positive: { tone: "done", icon: "check" },
  neutral: { tone: "none", icon: "info" },
  warning: { tone: "todo", icon: "pause" },
  danger: { tone: "stop", icon: "alert-triangle" },
};

/** More buttons in the bar would leave no room for the content. */
const IN_BAR = 2;

function Status({ status }: { status: PayoutStatusResponse }) {
  const { tone, headline, subheadline, sections, actions } = status;
  const buttons = actions.map((action, at) => (
    <ActionButton key={action.kind} action={action} isFirst={at === 0} />
  ));
  return (
    <ScreenScroll
      head={<StateHead {...heads[tone]} title={headline} body={subheadline ?? undefined} />}
      bar={buttons.length > 0 && buttons.slice(0, IN_BAR)}
    >
      {sections.map((section) => (
        <Facts key={section.key} section={section} />
      ))}
      {buttons.slice(IN_BAR)}
    </ScreenScroll>
  );
}

const states: Record<PayoutStatusRowTone, State> = {
  ok: "done",
  warn: "todo",
  danger: "stop",
  muted: "none",
};

function Facts({ section: { key, title, rows, note } }: { section: PayoutStatusSection }) {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <Section title={title} {...(note !== null && { note })}>
      <Rows>
        {rows.map((row) => (
          <Row
            key={row.label}
            lead={<StateMark state={states[row.tone]} />}
            title={row.label}
            value={row.value}
            valueColor={stateWordColor[states[row.tone]]}
          />
        ))}
        {/* The server sends no action for a missing bank. */}
        {key === "payout" && (
          <Row
            icon="landmark"
            title={payout_requisites.entry_btn}
            onPress={() => navigate("PerformerPayoutRequisites")}
            testID="payout-status-bank"
          />
        )}
      </Rows>
    </Section>
  );
}

const ways = {
  verify_identity: "IdentIntro",
  selfie: "IdentIntro",
  register_smz: "PerformerSelfEmployed",
  contact_support: "SupportCreate",
} as const satisfies Record<PayoutStatusAction["kind"], keyof PerformerStackParams>;

type ActionButtonProps = { action: PayoutStatusAction; isFirst: boolean };

function ActionButton({ action: { kind, label }, isFirst }: ActionButtonProps) {
  const { navigate, popTo } = useStack<PerformerStackParams>();
  // A performer whose identity is verified takes selfies at their tasks.
  const isAtTask =
    useAuthStore(({ user }) => Boolean(user?.identityVerifiedAt)) && kind === "selfie";
  return (
    <Button
      label={label}
      variant={kind === "contact_support" ? "plain" : isFirst ? "primary" : "secondary"}
      onPress={() => (isAtTask ? popTo("Tabs", { screen: "Shifts" }) : navigate(ways[kind]))}
      testID={`payout-status-action-${kind}`}
    />
  );
}
