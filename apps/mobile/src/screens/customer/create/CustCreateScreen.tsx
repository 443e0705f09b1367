import { useDeferredValue, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStoreDemo } from "#/api/features";
import { useReplacementCredits } from "#/api/payouts";
import { serverNow } from "#/base/serverClock";
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { BusinessPaymentNotice } from "#/screens/shared/task/BusinessPaymentNotice";
import { AfterFirstFrame } from "#/ui/kit/AfterFirstFrame";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { FieldHelpProvider } from "#/ui/kit/FieldHelp";
import { FormScrollView } from "#/ui/kit/FormScrollView";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { PaymentWebView } from "../payments/bank/PaymentWebView";
import { useCustCreateDraft } from "./draft";
import { readForm } from "./form";
import type { Gate } from "./gates";
import { PublishBar } from "./PublishBar";
import { taskRequest } from "./request";
import { AddressFields } from "./sections/AddressFields";
import { CategoryFields } from "./sections/CategoryFields";
import { ClearDraftButton } from "./sections/ClearDraftButton";
import { CreditRow } from "./sections/CreditRow";
import { DurationFields } from "./sections/DurationFields";
import { LegalNotes } from "./sections/LegalNotes";
import { LegalSheets, useFormLegalSheets } from "./sections/LegalSheets";
import { MeetingPointFields } from "./sections/MeetingPointFields";
import { PartyCard } from "./sections/PartyCard";
import { PriceFields } from "./sections/PriceFields";
import { PricePreviewCard } from "./sections/PricePreviewCard";
import { RouteFields } from "./sections/RouteFields";
import { ScheduleFields } from "./sections/ScheduleFields";
import { TaskTextFields } from "./sections/TaskTextFields";
import { useAnchors } from "./useAnchors";
import { useAskAgain } from "./useAskAgain";
import { useDraftUpkeep } from "./useDraftUpkeep";
import { useFormSetting } from "./useFormSetting";
import { usePublishing } from "./usePublishing";
import { BringUp } from "./useRoomBelow";
import { useWaybillPreview } from "./useWaybillPreview";

const EMERGENCY_CONSENT =
  "В экстренной ситуации перевозчик увидит мой номер телефона — например, если сломается в пути с моим грузом. Номер попадёт только в его экземпляр накладной после принятия задачи.";

export const CustCreateScreen = () => (
  <FieldHelpProvider>
    <CustCreateContent />
  </FieldHelpProvider>
);

/** The form of a new task. What is typed lives in the draft, not in this component. */
function CustCreateContent() {
  const { setting, city, categories, profile, chooseParty } = useFormSetting();
  const askAgain = useAskAgain();
  const { kind, party } = setting;
  // Deferred, so that the chosen category is marked before a route's many fields are drawn.
  const routeMode = useDeferredValue(kind.routeMode);
  const credit = useCredit();
  useDraftUpkeep(kind, credit !== undefined);
  const isDemo = useStoreDemo();

  const [emergencyContactConsent, setEmergencyContactConsent] = useState(false);
  const [collapsed, setCollapsed] = useState<ReadonlySet<string>>(new Set());
  const [checkedAt, setCheckedAt] = useState(Date.now);
  const { scroll, content, anchor, scrollTo, bringUp } = useAnchors();
  const sheets = useFormLegalSheets();
  const publishing = usePublishing();

  const read = () => readForm(useCustCreateDraft.getState(), setting, serverNow());
  const request = () => taskRequest(read(), { emergencyContactConsent, creditId: credit?.id });
  const goTo = (gate: Gate) => {
    askAgain();
    const key = useCustCreateDraft.getState().routePoints[pointOf(gate) ?? -1]?.key;
    setCollapsed((keys) => new Set([...keys].filter((each) => each !== key)));
    scrollTo(gate);
  };
  const publish = () => {
    // The form was last checked when it changed: the start time may have passed since then.
    if (read().gates.length > 0) setCheckedAt(Date.now());
    else publishing.publish(request());
  };
  const waybill = useWaybillPreview({ gates: () => read().gates, request, goTo });

  const schedule = (
    <View ref={anchor("schedule")}>
      <ScheduleFields kind={kind} />
    </View>
  );
  return (
    <>
      <InnerScreen title={create.title} backTestID="cust-create-back">
        <FormScrollView ref={scroll}>
          <BringUp value={bringUp}>
            <View ref={content} style={styles.column}>
              {profile && (
                <View ref={anchor("party")}>
                  <PartyCard profile={profile} party={party} onChoose={chooseParty} />
                </View>
              )}
              <View ref={anchor("category")}>
                <CategoryFields categories={categories} />
              </View>

              {routeMode ? (
                schedule
              ) : (
                <View ref={anchor("title")} style={styles.section}>
                  <TaskTextFields photosRef={anchor("photos")} />
                </View>
              )}

              <AfterFirstFrame>
                {routeMode ? (
                  <View ref={anchor("route")} style={styles.section}>
                    <RouteFields
                      business={party.business}
                      collapsed={collapsed}
                      onCollapse={setCollapsed}
                      anchor={anchor}
                      scrollTo={scrollTo}
                    />
                  </View>
                ) : (
                  <View ref={anchor("address")}>
                    <CardWithHeader title={create.address_card_title}>
                      <AddressFields detailsRef={anchor("details")} />
                    </CardWithHeader>
                  </View>
                )}
                {kind.meetingPoints && <MeetingPointFields />}
                {!routeMode && (
                  <>
                    {schedule}
                    <View ref={anchor("hours")}>
                      <DurationFields hourly={kind.hourly} />
                    </View>
                  </>
                )}

                <View ref={anchor("price")} style={styles.section}>
                  <PriceFields kind={kind} />
                  {credit && <CreditRow />}
                  <PricePreviewCard kind={kind} city={city} />
                </View>

                <View style={styles.notes}>
                  {routeMode && (
                    <CheckboxRow
                      label={EMERGENCY_CONSENT}
                      checked={emergencyContactConsent}
                      onPress={() => setEmergencyContactConsent(!emergencyContactConsent)}
                      testID="cust-create-emergency-consent"
                    />
                  )}
                  <LegalNotes sheets={sheets} waybill={routeMode ? waybill : undefined} />
                  {isDemo && (
                    <Text variant="label" color="textSecondary">
                      {common.store_demo_payment_disabled}
                    </Text>
                  )}
                  <BusinessPaymentNotice
                    customerPartyKind={party.kind}
                    testID="cust-create-business-payment"
                  />
                  <ClearDraftButton disabled={publishing.isSending} />
                </View>
              </AfterFirstFrame>
            </View>
          </BringUp>
        </FormScrollView>
        <PublishBar
          setting={setting}
          city={city}
          checkedAt={checkedAt}
          isSending={publishing.isSending}
          error={publishing.error}
          onPublish={publish}
          onGate={goTo}
        />
      </InnerScreen>
      <AfterFirstFrame>
        <LegalSheets sheets={sheets} />
      </AfterFirstFrame>
      {publishing.payment && (
        <PaymentWebView visible {...publishing.payment} testID="cust-create-webview" />
      )}
    </>
  );
}

/** The index of the route point whose card holds the missing field: the address is in the first. */
function pointOf({ anchor, place }: Gate): number | undefined {
  if (anchor === "address") return 0;
  const at = /^point-(\d+)-/.exec(place ?? "")?.[1];
  return at === undefined ? undefined : Number(at);
}

/** The customer's credit for a task of this category without commission. */
function useCredit() {
  const category = useCustCreateDraft((draft) => draft.category);
  return useReplacementCredits().data?.credits.find(({ categoryId }) => categoryId === category);
}

const styles = StyleSheet.create({
  column: { gap: 24, padding: space.screen },
  section: { gap: space.block },
  notes: { gap: space.row },
});
