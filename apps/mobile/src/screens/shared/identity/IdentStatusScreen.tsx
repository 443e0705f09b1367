import { RefreshControl } from "react-native";
import { useBusinessProfile } from "#/api/business";
import { useIdentityStatus, useVerifiedTime } from "#/api/identity";
import { businessProfileKey, identityStatusKey } from "#/api/keys";
import { serverNow } from "#/base/serverClock";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { useCurrentMode } from "#/session/session";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { SupportHelpButton } from "#/ui/notices/SupportHelpButton";
import { Rejection } from "./Rejection";
import { StatusActions } from "./StatusActions";
import { StatusDetails } from "./StatusDetails";
import { StatusMissing } from "./StatusMissing";
import { customerApprovedBody, displayStatus, expiryOf, heroes, statusBadge } from "./statusRules";
import { useMissingTaxCheck } from "./useMissingTaxCheck";

const texts = identity.status;

/** How far the check of the user's passport is, and what they can do about it. */
export function IdentStatusScreen() {
  const isCustomer = useCurrentMode() === "customer";
  const status = useIdentityStatus();
  const business = useBusinessProfile(isCustomer);
  useOutdatedOnFocus(identityStatusKey);
  useOutdatedOnFocus(businessProfileKey);
  useVerifiedTime(status);
  const answer = status.data;
  const taxCheck = useMissingTaxCheck(!isCustomer && answer?.verification?.status === "approved");
  if (!answer) {
    return (
      <InnerScreen title={texts.title}>
        <StatusMissing query={status} />
      </InnerScreen>
    );
  }

  const refresh = () => {
    void status.refetch();
    if (isCustomer) void business.refetch();
  };
  const isFetching = status.isFetching || (isCustomer && business.isFetching);
  const isOutdated = status.isError || (isCustomer && business.isError);
  const shown = displayStatus(answer);
  const { icon, title, body } = heroes[shown];
  const { state } = statusBadge[shown];
  // During the review the only action is to refresh, which the notice of a failure offers as well.
  const hasActions = shown !== "approved" && !(state === "wait" && isOutdated);
  // A check that still holds can't be repeated. If its end is near, only support can help.
  const isNearEnd = expiryOf(answer, serverNow().getTime())?.isNear;
  return (
    <InnerScreen title={texts.title}>
      <ScreenScroll
        refreshControl={<RefreshControl refreshing={isFetching} onRefresh={refresh} />}
        head={
          <StateHead
            tone={state}
            icon={icon}
            title={title}
            body={isCustomer && shown === "approved" ? customerApprovedBody(business.data) : body}
          />
        }
        bar={
          hasActions ? (
            <StatusActions
              status={status}
              shown={shown}
              isCustomer={isCustomer}
              onRefresh={refresh}
            />
          ) : (
            (taxCheck || isNearEnd) && (
              <>
                {taxCheck && <Button {...taxCheck} testID="ident-status-cta-tax" />}
                {isNearEnd && <SupportHelpButton />}
              </>
            )
          )
        }
      >
        <StatusDetails answer={answer} isCustomer={isCustomer} />
        {isOutdated && (
          <InlineNotice
            tone="error"
            title={texts.refresh_error_title}
            body={texts.refresh_error}
            actionLabel={texts.refresh}
            onAction={refresh}
            loading={isFetching}
            testID="ident-status-refresh-error"
          />
        )}
        <Rejection answer={answer} />
      </ScreenScroll>
    </InnerScreen>
  );
}
