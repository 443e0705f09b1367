/*
 * Tests both ways of cleaning: by field name in records, and by pattern in free text. The payment
 * host is set before the scrubber is imported, because link masking depends on it.
 */
import { expect, it, vi } from "vitest";

vi.stubEnv("EXPO_PUBLIC_PAYMENT_HOST", "paybank");
const { _maskInline, _scrub } = await import("./crashScrubber");

it("hides secrets and personal data by their field names, in any spelling", () => {
  const report = {
    Authorization: "Bearer abc",
    "Set-Cookie": "a=b",
    accessToken: "abc",
    refresh_token: "abc",
    phone: "+79123456789",
    bankAccountNumber: 42,
    items: [{ selfieKey: "a/b.jpg", status: "sent" }, null],
    count: 3,
  };
  // Compared at the end, to prove that `_scrub` builds a copy and leaves the report as it was.
  const before = structuredClone(report);
  expect(_scrub(report)).toEqual({
    Authorization: "[redacted]",
    "Set-Cookie": "[redacted]",
    accessToken: "[redacted]",
    refresh_token: "[redacted]",
    phone: "[pii]",
    bankAccountNumber: "[pii]",
    items: [{ selfieKey: "[pii]", status: "sent" }, null],
    count: 3,
  });
  expect(report).toEqual(before);
});

it("survives a record that contains itself", () => {
  const screen: Record<string, unknown> = { name: "Home" };
  // The loop goes through an array: `screen` is met again two levels down, where it is already in
  // `around`.
  screen.parent = [screen];
  expect(_scrub(screen)).toEqual({ name: "Home", parent: ["[circular]"] });
});

// The patterns run in order: links, payment ids, tokens, cards, phones, then 10 to 12 digits as an
// INN. So 791234567890 is taken as a phone first: eleven digits become +7***6789 and the last 0
// stays behind. A6901234567 is kept, since no word boundary lies between the letter and the
// digits. The bank's name counts as a part of the host, in any case of letters, but not in a path.
it.each([
  ["карта 2200 1234 5678 9012 не принята", "карта [card] не принята"],
  ["карта 2200-1234-5678-9012", "карта [card]"],
  ["звонок +79123456789, 79123456789", "звонок +7***6789, +7***6789"],
  ["телефон 791234567890", "телефон +7***67890"],
  ["ИНН 6901234567 и 690123456789", "ИНН [inn] и [inn]"],
  ["заказ A6901234567, 123456789", "заказ A6901234567, 123456789"],
  ["/pay?a=1&PaymentId=123&b=2", "/pay?a=1&PaymentId=[redacted]&b=2"],
  ["?orderid=x-1 готово", "?orderid=[redacted] готово"],
  [
    "https://secure.PayBank.ru/new/1?session=x&y=z готово",
    "https://secure.PayBank.ru/new/1?[redacted] готово",
  ],
  ["https://paybank.ru/new/1 готово", "https://paybank.ru/new/1 готово"],
  ["https://x.ru/paybank?cursor=5", "https://x.ru/paybank?cursor=5"],
  ["wss://x.ru/ws/user/1?token=eyJ.a-b_c&v=1", "wss://x.ru/ws/user/1?token=[redacted]&v=1"],
  ['{"accessToken": "eyJ.a", "ok": true}', '{"accessToken": "[redacted]", "ok": true}'],
  ["Unexpected token: <", "Unexpected token: <"],
])("masks in a text: %s", (text, masked) => expect(_maskInline(text)).toBe(masked));

it("hides every link as a payment page when the build doesn't name the bank", async () => {
  // Without the reset, the import would return the copy already loaded for "paybank".
  vi.resetModules();
  vi.stubEnv("EXPO_PUBLIC_PAYMENT_HOST", "");
  const scrubber = await import("./crashScrubber");
  expect(scrubber._maskInline("https://x.ru/new?session=x")).toBe("https://x.ru/new?[redacted]");
});
