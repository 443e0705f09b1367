import { useAuthStore } from "#/session/session";
import { IdentityFirst } from "./IdentityFirst";
import { ManualInnStep } from "./ManualInnStep";
import { NotFoundStep } from "./NotFoundStep";
import { PassportStep } from "./PassportStep";
import { RegisteredSelfEmployed } from "./RegisteredSelfEmployed";
import { type InnPurpose, useTaxCheck } from "./useTaxCheck";
import type { BusinessPerson, TaxUse } from "./wording";

type Props = InnPurpose & {
  /** Whose passport `verifyCustomer` checks. */
  customerIdentityKind?: BusinessPerson;
  /** Without it, going back leaves the screen. */
  onBack?: () => void;
};

/**
 * Asks for the passport and finds the taxpayer number by it. Confirms the status of self-employed
 * people and of entrepreneurs, and who it is that connects a business.
 */
export function TaxVerificationScreen(props: Props) {
  const { onInnResolved, verifyCustomer, customerIdentityKind = "ip", onBack } = props;
  const user = useAuthStore((state) => state.user);
  const use = verifyCustomer
    ? customerIdentityKind
    : onInnResolved
      ? "entrepreneur"
      : "selfEmployed";
  if (!onInnResolved && user?.npdStatus === "registered") {
    return <RegisteredSelfEmployed checkedAt={user.npdCheckedAt} onBack={onBack} />;
  }
  if (!verifyCustomer && user && !user.identityVerifiedAt) {
    return <IdentityFirst use={use} onBack={onBack} />;
  }
  return <TaxForm {...props} use={use} />;
}

function TaxForm({ use, onBack, ...purpose }: Props & { use: TaxUse }) {
  const check = useTaxCheck(purpose);
  switch (check.step) {
    case "passport":
      return <PassportStep use={use} check={check} onBack={onBack} />;
    case "notFound":
      return (
        <NotFoundStep
          onRecheck={() => check.goTo("passport")}
          onManual={() => check.goTo("manual")}
        />
      );
    case "manual":
      return <ManualInnStep check={check} />;
  }
}

export const PerformerSelfEmployedScreen = () => <TaxVerificationScreen />;

/** The first step of an entrepreneur's check. */
export const PerformerInnVerificationForm = ({
  onResolved,
}: {
  onResolved: () => Promise<unknown>;
}) => <TaxVerificationScreen onInnResolved={onResolved} />;
