import { useState } from "react";
import { useBusinessIdentity } from "#/api/businessIdentity";
import { businessIdentityKey } from "#/api/keys";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import { StatusMissing } from "#/screens/shared/identity/StatusMissing";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { BackKey } from "#/ui/kit/BackKey";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { useGoBack } from "#/ui/kit/useGoBack";
import { ApplicationView } from "./ApplicationView";
import { StartForm } from "./StartForm";

/** Proves the customer's identity without a selfie: a moderator checks papers. */
export function ManualBusinessIdentityScreen({ onBack }: { onBack: () => void }) {
  const query = useBusinessIdentity();
  useOutdatedOnFocus(businessIdentityKey);
  /** The id of the application that the customer is replacing by a new one. */
  const [former, setFormer] = useState<string>();

  if (!query.data) {
    return (
      <InnerScreen title={texts.title} onBack={onBack}>
        <StatusMissing query={query} failedText={texts.load_error} />
      </InnerScreen>
    );
  }
  const { application } = query.data;
  if (!application) return <StartForm query={query} onBack={onBack} />;
  if (application.id === former) {
    const endAgain = () => setFormer(undefined);
    return (
      <>
        <BackKey onPress={endAgain} />
        <StartForm
          query={query}
          formerInn={application.businessInn}
          onPrepared={endAgain}
          onBack={endAgain}
        />
      </>
    );
  }
  return (
    <ApplicationView
      // Uploaded files belong to one application.
      key={application.id}
      application={application}
      query={query}
      onAgain={() => setFormer(application.id)}
      onBack={onBack}
    />
  );
}

export const CustomerManualIdentityScreen = () => (
  <ManualBusinessIdentityScreen onBack={useGoBack()} />
);
