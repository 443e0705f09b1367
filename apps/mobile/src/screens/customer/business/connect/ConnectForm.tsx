import { isValidInn } from "@quorvel/contract/inn";
import { useRef, useState } from "react";
import { View } from "react-native";
import { verifyBusinessIdentity } from "#/api/business";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { moveFocus } from "#/platform/window/focus";
import { TaxVerificationScreen } from "#/screens/shared/tax/TaxVerificationScreen";
import { useLeaveQuestion } from "#/ui/form/useLeaveQuestion";
import { usePlaces } from "#/ui/form/usePlaces";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { Row, Rows } from "#/ui/kit/Row";
import type { Reveal } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { BusinessPage } from "../BusinessPage";
import { BusinessEmailVerification } from "../email/BusinessEmailVerification";
import { type ReadState, RefreshFailed } from "../RefreshFailed";
import { Requisites } from "../Requisites";
import { AuthoritySection } from "./AuthoritySection";
import { ConnectBar } from "./ConnectBar";
import type { GatePlace } from "./gates";
import { OfferSection } from "./OfferSection";
import type { Standing } from "./standing";
import { useConnecting } from "./useConnecting";

type Props = { standing: Standing; queries: readonly ReadState[]; onRefresh: () => void };

/** The form that connects a business, beginning with its taxpayer number. */
export function ConnectForm({ standing, queries, onRefresh }: Props) {
  const form = useConnecting(standing);
  const { actions, inn, party, email } = form;
  const [isProving, setProving] = useState(false);
  const { place, find } = usePlaces<GatePlace>();
  const reveal = useRef<Reveal>(null);
  useLeaveQuestion(form.paper.paper ? UNSENT : null);
  const lead = (name: GatePlace) => {
    const target = find(name);
    if (!target) return;
    reveal.current?.(target);
    moveFocus(target);
  };

  if (isProving && party) {
    return (
      <TaxVerificationScreen
        customerIdentityKind={party.kind === "org" ? "director" : "ip"}
        verifyCustomer={verifyBusinessIdentity}
        onInnResolved={async () => {
          if (!form.isLatest()) return;
          // Closes the passport form first: if the register fails now, the passport needn't be
          // entered again.
          setProving(false);
          form.findAfterProof();
        }}
        onBack={() => setProving(false)}
      />
    );
  }

  return (
    <BusinessPage
      reveal={reveal}
      title={texts.title}
      head={{
        tone: "none",
        icon: "landmark",
        ...(standing.isBusinessFixed
          ? { title: texts.confirmed_business_title, body: texts.confirmed_business_hint }
          : { title: texts.lookup_title, body: texts.intro }),
      }}
      error={actions.failure?.text}
      bar={party && <ConnectBar form={form} party={party} onGate={lead} />}
    >
      <RefreshFailed queries={queries} text={texts.refresh_error} onRefresh={onRefresh} />
      {standing.isBusinessFixed ? (
        <Rows bare>
          <Row label={texts.inn} title={inn} isSelectable testID="business-confirmed-inn" />
        </Rows>
      ) : (
        <Input
          label={texts.inn}
          value={inn}
          onChangeText={form.changeInn}
          keyboardType="number-pad"
          placeholder={texts.inn_placeholder}
          testID="business-inn"
        />
      )}
      {!party && (
        // Stands by the field, as the keyboard would cover the screen's lower edge.
        <Button
          label={
            actions.running === "lookup"
              ? texts.lookup_busy
              : standing.isBusinessFixed
                ? texts.confirmed_business_lookup
                : texts.lookup
          }
          disabled={actions.busy || !isValidInn(inn)}
          onPress={form.find}
        />
      )}
      {party && (
        <>
          <Requisites party={party} />
          <View ref={place("authority")}>
            <AuthoritySection form={form} party={party} onProve={() => setProving(true)} />
          </View>
          <View ref={place("email")}>
            <Section title={texts.email}>
              <BusinessEmailVerification {...email.field} />
            </Section>
          </View>
          <View ref={place("offer")}>
            <OfferSection form={form} kind={party.kind} onRefresh={onRefresh} />
          </View>
        </>
      )}
    </BusinessPage>
  );
}

const UNSENT = {
  title: "Выйти без отправки?",
  message: "Доверенность придётся приложить заново.",
};
