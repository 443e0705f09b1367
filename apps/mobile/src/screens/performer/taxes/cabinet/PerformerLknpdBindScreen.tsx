import { useState } from "react";
import { useLknpdBindingStatus } from "#/api/taxCabinet";
import { lknpd_bind as texts } from "#/i18n/ru/mode/performer/lknpd_bind";
import { useAuthStore } from "#/session/session";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { heldData } from "#/ui/loaded/reading";
import { BoundCabinet } from "./BoundCabinet";
import { CodeStep } from "./CodeStep";
import { ConsentStep } from "./ConsentStep";
import { CabinetUnavailable, IdentityGuard, SelfEmployedGuard } from "./guards";
import { useBinding } from "./useBinding";

/** Binds the performer's account at the tax service, so that the platform makes receipts there. */
export const PerformerLknpdBindScreen = () => (
  <InnerScreen title={texts.title} backTestID="perf-lknpd-back">
    <CabinetBinding />
  </InnerScreen>
);

function CabinetBinding() {
  const user = useAuthStore((state) => state.user);
  const status = useLknpdBindingStatus();
  // Kept here, because the consent outlives an unbinding, and `useBinding` doesn't.
  const [hasConsented, setConsented] = useState(false);

  if (user && !user.identityVerifiedAt) return <IdentityGuard />;
  if (user?.npdStatus !== "registered") return <SelfEmployedGuard />;
  const held = heldData(status);
  if (!held) return status.error ? <CabinetUnavailable /> : <LoadingIndicator fullScreen />;
  if (held.bound) return <BoundCabinet phone={held.lknpdPhoneMasked} />;
  return (
    <UnboundCabinet hasConsented={hasConsented} onConsent={() => setConsented(!hasConsented)} />
  );
}

type UnboundProps = { hasConsented: boolean; onConsent: () => void };

function UnboundCabinet(consent: UnboundProps) {
  const binding = useBinding();
  return binding.sentTo === undefined ? (
    <ConsentStep binding={binding} {...consent} />
  ) : (
    <CodeStep binding={binding} />
  );
}
