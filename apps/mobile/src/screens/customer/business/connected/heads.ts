import type { CustomerBusinessProfile } from "@quorvel/contract/business";
import type { ComponentProps } from "react";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import type { StateHead } from "#/ui/kit/StateHead";

type Head = ComponentProps<typeof StateHead>;

/** The state of a business. A suspension matters more than the status. */
export function headOf({ status, kind, suspension }: CustomerBusinessProfile): Head {
  if (suspension) {
    return {
      tone: "stop",
      icon: "alert-triangle",
      title: texts.suspended,
      body: texts.suspended_hint,
    };
  }
  switch (status) {
    case "approved":
      return {
        tone: "done",
        icon: "check-circle",
        title: texts.approved,
        body: kind === "ip" ? texts.approved_hint_ip : texts.approved_hint_org,
      };
    case "pending":
      return { tone: "wait", icon: "clock", title: texts.pending, body: texts.pending_hint };
    case "rejected":
      return {
        tone: "stop",
        icon: "alert-triangle",
        title: texts.rejected,
        body: texts.rejected_hint,
      };
  }
}
