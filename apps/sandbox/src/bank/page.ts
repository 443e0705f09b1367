/*
 * Builds the HTML of the bank's pages as plain strings, with no scripts or outside files.
 * `paymentPage` picks by the payment's state: an open payment gets the card form, a settled one a
 * short notice of its outcome. Both go through `document`, which adds the shared head, style and
 * header. The form posts back to addresses beside its own, where the payment is settled and the
 * page is built again from the new state.
 */
import type { Payment } from "./bank";

const STYLE = `
:root { color-scheme: light dark; --ground: #eef1f6; --card: #fff; --ink: #16202e; --soft: #5b6778; --line: #d5dbe5; --main: #1f4fa3; }
@media (prefers-color-scheme: dark) { :root { --ground: #10151d; --card: #1a212c; --ink: #eef2f7; --soft: #9aa7b9; --line: #323c4b; --main: #3f74d1; } }
* { box-sizing: border-box; }
body { margin: 0; min-height: 100vh; padding: 16px; background: var(--ground); color: var(--ink); font: 16px/1.4 system-ui, sans-serif; }
main { max-width: 420px; margin: 0 auto; padding: 20px; border-radius: 14px; background: var(--card); }
header { display: flex; justify-content: space-between; align-items: center; margin-bottom: 20px; color: var(--soft); font-size: 14px; }
header b { color: var(--main); font-size: 18px; }
h1 { margin: 0 0 4px; font-size: 30px; }
p { margin: 0 0 20px; color: var(--soft); }
label { display: block; margin-bottom: 14px; font-size: 14px; color: var(--soft); }
.pair { display: flex; gap: 12px; }
.pair label { flex: 1; }
input:not([type=checkbox]) { display: block; width: 100%; height: 48px; margin-top: 4px; padding: 0 12px; border: 1px solid var(--line); border-radius: 8px; background: transparent; color: var(--ink); font: inherit; }
.tick { display: flex; gap: 10px; align-items: center; color: var(--ink); font-size: 16px; min-height: 44px; }
.tick input { width: 22px; height: 22px; margin: 0; }
button { width: 100%; height: 52px; margin-top: 8px; border: 0; border-radius: 10px; background: var(--main); color: #fff; font: 600 17px system-ui, sans-serif; cursor: pointer; }
button.quiet { background: transparent; color: var(--main); }
`;

/**
 * Replaces each sign by its numeric reference in a single pass, so "&" becomes "&#38;" and the new
 * ampersand isn't replaced again.
 */
const inHtml = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * Amounts are kept in kopecks: 115_000 is shown as 1150 rubles with two decimals.
 */
const rubles = (kop: number) =>
  (kop / 100).toLocaleString("ru-RU", { style: "currency", currency: "RUB" });

/**
 * Puts `title` and `content` in as they are, so callers must pass finished HTML; `form` converts
 * the purpose before it gets here.
 */
const document = (title: string, content: string) => `<!doctype html>
<html lang="ru"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${STYLE}</style></head>
<body><main><header><b>Волжский банк</b><span>Защищённая оплата</span></header>${content}</main></body></html>`;

/**
 * The button addresses are relative: on "/bank/pay/<id>" the last segment is replaced, which gives
 * "/bank/pay/<id>/confirm". The tick box is left out when the card is saved in any case, and the
 * second button skips validation so that empty fields don't block it.
 */
const form = ({ id, amountKop, purpose, keepsCard }: Payment) => `
<h1>${rubles(amountKop)}</h1>
<p>${inHtml(purpose)}</p>
<form method="post">
  <label>Номер карты<input name="number" inputmode="numeric" autocomplete="off" value="2200 0000 0000 0053" required></label>
  <div class="pair">
    <label>Срок<input name="expires" inputmode="numeric" autocomplete="off" value="12/30" required></label>
    <label>Код<input name="code" inputmode="numeric" autocomplete="off" value="123" required></label>
  </div>
  ${keepsCard ? "" : '<label class="tick"><input type="checkbox" name="remember"> Запомнить карту</label>'}
  <button formaction="${id}/confirm">Оплатить</button>
  <button formaction="${id}/refuse" class="quiet" formnovalidate>Отказаться</button>
</form>`;

/**
 * Has an entry for each state except "open", which `paymentPage` must handle before it looks here.
 */
const SETTLED = {
  paid: ["Оплата прошла", "Окно закроется само."],
  refused: ["Банк отклонил операцию", "Деньги не списаны. Попробуйте другую карту."],
  cancelled: ["Оплата отменена", "Деньги не списаны."],
} as const;

export function paymentPage(payment: Payment): string {
  if (payment.state === "open") return document("Оплата", form(payment));
  const [title, text] = SETTLED[payment.state];
  return document(title, `<h1>${title}</h1><p>${text}</p>`);
}

export const unknownPage = () =>
  document("Ссылка не действует", "<h1>Ссылка не действует</h1><p>Начните оплату заново.</p>");
