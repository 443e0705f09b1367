/*
 * Builds the payout screen from what is stored on a person and changes nothing. The conditions for
 * payment are worked out once as flags, while headline separately names the first one that isn't
 * met. A restriction outranks that obstacle in both the tone and the heading, and the flags then
 * choose the rows, the note and the buttons.
 */
import type { PayoutStatusResponse, PayoutStatusRow } from "@quorvel/contract";
import type { Person } from "./person";

const row = (label: string, fine: boolean, yes: string, no: string): PayoutStatusRow => ({
  label,
  value: fine ? yes : no,
  tone: fine ? "ok" : "warn",
});

/** The screen's headline: the first thing that the performer has to do to be paid. */
function headline({ me, bank, work }: Person): string | null {
  if (me.identityVerifiedAt === null) return "Подтвердите личность, чтобы получать выплаты";
  // Either a verified work mode or a registered status is enough. isTaxed below repeats this test,
  // so the two must change together, or the headline could ask for something that the rows show as
  // confirmed.
  if (work.mode.verifiedMode === null && me.npdStatus !== "registered") {
    return "Оформите самозанятость, чтобы получать выплаты";
  }
  return bank ? null : "Выберите банк, чтобы получать выплаты";
}

/** The content of the screen that tells performers whether they can be paid. */
export function payoutStatusOf(person: Person): PayoutStatusResponse {
  const { me, bank, cabinet, work } = person;
  const identified = me.identityVerifiedAt !== null;
  const isTaxed = work.mode.verifiedMode !== null || me.npdStatus === "registered";
  const isOnNpd = work.ip.taxKind === "npd";
  const isRestricted = me.riskZone === "red" || me.riskZone === "blocked";
  const obstacle = headline(person);
  // A person in the green zone who lacks only a bank gets "warning". The same person in the red
  // zone gets "danger", and the missing bank then shows only in its row.
  const tone = isRestricted ? "danger" : obstacle ? "warning" : "positive";
  return {
    tone,
    headline: isRestricted ? "Выплаты под проверкой" : (obstacle ?? "Выплаты включены"),
    subheadline: tone === "positive" ? "Деньги приходят по номеру телефона" : null,
    sections: [
      {
        key: "payout",
        title: "Выплата",
        rows: [
          row("Банк", bank !== null, bank?.name ?? "", "Не выбран"),
          ...(isOnNpd ? [row("Чеки НПД", cabinet.boundAt !== null, "Автоматически", "Сами")] : []),
        ],
        note: isOnNpd ? "Налог вы платите сами, в «Мой налог»." : null,
      },
      {
        key: "account",
        title: "Аккаунт",
        rows: [
          row("Личность", identified, "Подтверждена", "Не подтверждена"),
          row("Налоговый статус", isTaxed, "Подтверждён", "Не подтверждён"),
        ],
        note: null,
      },
    ],
    actions: [
      ...(identified ? [] : [{ kind: "verify_identity" as const, label: "Подтвердить личность" }]),
      ...(isTaxed ? [] : [{ kind: "register_smz" as const, label: "Оформить самозанятость" }]),
      ...(isRestricted
        ? [{ kind: "contact_support" as const, label: "Написать в поддержку" }]
        : []),
    ],
  };
}
