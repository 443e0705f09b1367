import type { ServiceActSummary } from "@quorvel/contract/service-acts";
import { service_acts } from "#/i18n/ru/service_acts";
import { actStatus } from "#/screens/shared/documents/acts/actStatus";
import { AttachedPaper } from "./PaperRow";

type Props = { act: ServiceActSummary; onPress: () => void };

/** A link to an act, where the customer reads and accepts it. */
export function ActLink({ act, onPress }: Props) {
  const { state, text } = actStatus(act, "customer");
  return (
    <AttachedPaper
      icon="clipboard-list"
      title={`${service_acts.document_title} ${act.number}`}
      state={{ text, isDanger: state === "stop" }}
      onPress={onPress}
      testID={`cust-docs-act-${act.id}`}
    />
  );
}
