import type { BusinessSuspension } from "@quorvel/contract/business";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { support } from "#/i18n/ru/support";
import { formatLocalDate } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { InlineNotice } from "#/ui/notices/InlineNotice";

/** Why the business can't order at the moment, and who can change that. */
export function Suspension({ suspension }: { suspension: BusinessSuspension }) {
  const { navigate } = useStack<CustomerStackParams>();
  const { reason, message, at } = suspension;
  return (
    <>
      <InlineNotice
        tone="error"
        title={texts.suspended_reason}
        body={`${message}\n${formatLocalDate(new Date(at))}`}
        testID="business-suspended"
      />
      {reason === "manual" && (
        <InlineNotice
          tone="info"
          title={texts.manual_suspension_title}
          body={texts.manual_suspension_hint}
          actionLabel={support.entry.help}
          onAction={() => navigate("SupportList")}
          testID="business-manual-suspension"
        />
      )}
    </>
  );
}
