import type {
  PerformerIpStatusResponse,
  PerformerWorkModeState,
} from "@quorvel/contract/tax-status";
import { ip_status } from "#/i18n/ru/mode/performer/ip_status";
import { formatLocalDate } from "#/i18n/schedule";
import type { State } from "#/ui/kit/StateMark";

type Entry = PerformerIpStatusResponse;

/** Whether the performer may work as an entrepreneur. */
export const isVerified = ({ ipStatus, nameMatched, innOwnershipVerified }: Entry): boolean =>
  ipStatus === "active" && nameMatched && innOwnershipVerified;

export function statusLine({ ipStatus, nameMatched }: Entry): { text: string; tone: State } {
  switch (ipStatus) {
    case "active":
      return nameMatched
        ? { text: ip_status.status_active, tone: "done" }
        : { text: ip_status.status_name_mismatch, tone: "todo" };
    case "terminated":
      return { text: ip_status.status_terminated, tone: "stop" };
    case "not_found":
      return { text: ip_status.status_not_found, tone: "stop" };
    case null:
      return { text: ip_status.status_unknown, tone: "none" };
  }
}

export function dateOrDash(time: string | null): string {
  const at = new Date(time ?? Number.NaN);
  return Number.isNaN(at.getTime()) ? "—" : formatLocalDate(at);
}

type Fact = [label: string, value: string];

/** What the register says, and how the performer pays taxes if that is known. */
export function factsOf(entry: Entry, mode: PerformerWorkModeState | undefined): Fact[] {
  const { inn, checkedAt, ogrnip, registeredAt } = entry;
  const facts: Fact[] = [[ip_status.inn, inn ?? "—"]];
  if (checkedAt !== null) {
    facts.push([ip_status.ogrnip, ogrnip ?? "—"]);
    facts.push([ip_status.registered_at, dateOrDash(registeredAt)]);
  }
  if (!mode || !isVerified(entry)) return facts;
  if (mode.verifiedMode === "ip_npd") {
    facts.push(["Режим работы", "ИП на НПД"], ["НДС", "Не облагается"]);
  }
  if (mode.verifiedMode === "ip") {
    facts.push(["Режим работы", "ИП без НПД"], ["НДС", vatText(mode.vatRate)]);
  }
  return facts;
}

function vatText(rate: PerformerWorkModeState["vatRate"]): string {
  if (rate === null) return "Не указана";
  return rate === "none" ? "Не облагается" : `${rate} %`;
}
