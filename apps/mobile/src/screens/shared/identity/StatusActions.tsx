import { business_customer } from "#/i18n/ru/business_customer";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import type { DisplayStatus } from "./statusRules";

const texts = identity.status;

type Props = {
  status: { isFetching: boolean; isError: boolean };
  shown: Exclude<DisplayStatus, "approved">;
  isCustomer: boolean;
  onRefresh: () => void;
};

/** The buttons for what a user can do about their check. */
export function StatusActions({ status, shown, isCustomer, onRefresh }: Props) {
  const navigation = useStack<CustomerStackParams>();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const begin = (label: string, testID: string) => (
    <Button
      label={isCustomer ? business_customer.title : label}
      disabled={status.isError}
      loading={status.isFetching}
      onPress={() => replaceSelf(isCustomer ? "CustomerBusiness" : "IdentIntro", undefined)}
      testID={testID}
    />
  );
  switch (shown) {
    case "pending":
    case "under_review":
      return (
        <Button
          label={texts.refresh}
          variant="secondary"
          loading={status.isFetching}
          onPress={onRefresh}
          testID="ident-status-refresh"
        />
      );
    case "rejected":
      return begin(texts.cta_resubmit, "ident-status-cta-resubmit");
    case "none":
      return begin(texts.cta_start, "ident-status-cta-start");
    case "re_verification_required":
      return (
        <>
          {begin(texts.cta_start, "ident-status-cta-start")}
          <Button
            label={texts.cta_appeal_selfie}
            variant="plain"
            onPress={() =>
              navigation.navigate("SupportCreate", {
                source: "selfie_appeal",
                contextLabelKey: "context_selfie_appeal",
              })
            }
            testID="ident-status-cta-appeal-selfie"
          />
        </>
      );
  }
}
