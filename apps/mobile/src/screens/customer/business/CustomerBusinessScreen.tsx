import { useEffect, useEffectEvent } from "react";
import { useBusinessProfile, verifyBusinessIdentity } from "#/api/business";
import type { CustomerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { TaxVerificationScreen } from "#/screens/shared/tax/TaxVerificationScreen";
import { ConnectBusiness } from "./connect/ConnectBusiness";
import { ConnectedBusiness } from "./connected/ConnectedBusiness";
import { NotLoadedPage } from "./NotLoadedPage";
import { useBusinessRefresh } from "./useBusinessRefresh";

/** Connects the business for which a customer orders, and shows its state. */
export function CustomerBusinessScreen() {
  const { setParams } = useStack<CustomerStackParams>();
  const isProving = useParams("CustomerBusiness")?.verifyRepresentative ?? false;
  const prove = (verifyRepresentative: boolean) => setParams({ verifyRepresentative });
  const refresh = useBusinessRefresh();
  const profile = useBusinessProfile();

  const hasNone = profile.data === null;
  const forgetProof = useEffectEvent(() => prove(false));
  useEffect(() => {
    // Otherwise the passport form would open by itself once a business is connected.
    if (hasNone && isProving) forgetProof();
  }, [hasNone, isProving]);

  if (profile.data === undefined) return <NotLoadedPage query={profile} onRefresh={refresh} />;
  if (profile.data === null) return <ConnectBusiness profile={profile} onRefresh={refresh} />;
  if (isProving) {
    return (
      <TaxVerificationScreen
        customerIdentityKind="representative"
        verifyCustomer={verifyBusinessIdentity}
        onInnResolved={async () => {
          await profile.refetch();
          prove(false);
        }}
        onBack={() => prove(false)}
      />
    );
  }
  return (
    <ConnectedBusiness
      profile={profile.data}
      query={profile}
      onProve={() => prove(true)}
      onRefresh={refresh}
    />
  );
}
