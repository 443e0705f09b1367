import type { PayoutStatusResponse, PayoutStatusRow } from "@quorvel/contract";
import type { Person } from "./person";

const row = (label: string, fine: boolean, yes: string, no: string): PayoutStatusRow => ({
  label,
  value: fine ? yes : no,
  tone: fine ? "ok" : "warn",
});

/** The screen that tells a performer what stands between them and their money. */
export function payoutStatusOf({ me }: Person): PayoutStatusResponse {
  const identified = me.identityVerifiedAt !== null;
  const registered = me.npdStatus === "registered";
  const actions: PayoutStatusResponse["actions"] = [
    ...(identified ? [] : [{ kind: "verify_identity" as const, label: "Подтвердить личность" }]),
    ...(registered ? [] : [{ kind: "register_smz" as const, label: "Оформить самозанятость" }]),
  ];
  const ready = actions.length === 0;
  return {
    tone: ready ? "positive" : "warning",
    headline: ready
      ? "Выплаты включены"
      : identified
        ? "Оформите самозанятость, чтобы получать выплаты"
        : "Подтвердите личность, чтобы получать выплаты",
    subheadline: ready ? "Деньги приходят на карту через СБП" : null,
    sections: [
      {
        key: "account",
        title: "Аккаунт",
        rows: [
          row("Личность", identified, "Подтверждена", "Не подтверждена"),
          row("Налоговый статус", registered, "Подтверждён", "Не подтверждён"),
        ],
        note: null,
      },
    ],
    actions,
  };
}
