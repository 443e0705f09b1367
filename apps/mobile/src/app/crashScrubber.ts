import { ENV } from "#/base/env";

/*
 * Takes secrets and personal data out of crash reports. Keys are compared in lower case without
 * "_", "-" and ".", so one entry stands for every way of writing a name.
 */
const secretKeys = new Set([
  "accesstoken",
  "refreshtoken",
  "token",
  "authorization",
  "cookie",
  "setcookie",
  "idempotencykey",
  "xidempotencykey",
  "password",
  "otp",
  "paymenturl",
  "downloadurl",
]);

const personalKeys = new Set([
  "phone",
  "passport",
  "inn",
  "snils",
  "birthdate",
  "fullname",
  "cardnumber",
  "card",
  "pan",
  "accountnumber",
  "bankaccountnumber",
  "accountnumberlast4",
  "bankbic",
  "bic",
  "identityverifiedat",
  "npdstatus",
  "firstkselfiespassed",
  "uri",
  "localuri",
  "url",
  "httpurl",
  "httpquery",
  "src",
  "passportfirsturi",
  "passportseconduri",
  "selfieuri",
  "passportfirstkey",
  "passportsecondkey",
  "selfiewithpassportkey",
  "selfiekey",
]);

/** A cleaned copy. Console output may hold a value that contains itself: it is cut off there. */
export function _scrub(value: unknown, around: readonly unknown[] = []): unknown {
  if (typeof value === "string") return _maskInline(value);
  if (typeof value !== "object" || value === null) return value;
  if (around.includes(value)) return "[circular]";
  const inside = [...around, value];
  if (Array.isArray(value)) return value.map((each) => _scrub(each, inside));
  return scrubRecord(value, inside);
}

/** The same for a record. */
export function scrubRecord(record: object, around: readonly unknown[] = [record]) {
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, scrubField(key, value, around)]),
  );
}

function scrubField(key: string, value: unknown, around: readonly unknown[]): unknown {
  const name = key.toLowerCase().replace(/[_.-]/g, "");
  if (secretKeys.has(name)) return "[redacted]";
  if (personalKeys.has(name)) return "[pii]";
  return _scrub(value, around);
}

export function _maskInline(text: string): string {
  return (
    text
      .replace(/(https:\/\/([^\s/?]+)[^\s?]*)\?\S*/g, (link, page: string, host: string) =>
        isPaymentHost(host) ? `${page}?[redacted]` : link,
      )
      .replace(/([?&](?:PaymentId|OrderId|merchant_session_id)=)[^&\s]*/gi, "$1[redacted]")
      // Tokens in addresses and in JSON: `token=…`, `"accessToken":"…"`.
      .replace(/(token(?:=|"\s*:\s*"))[^&\s"]+/gi, "$1[redacted]")
      .replace(/\b\d(?:[ -]?\d){12,18}\b/g, "[card]")
      .replace(/\+?7\d{6}(\d{4})/g, "+7***$1")
      .replace(/\b\d{10,12}\b/g, "[inn]")
  );
}

const isPaymentHost = (host: string): boolean =>
  ENV.paymentHost === "" || host.toLowerCase().split(".").includes(ENV.paymentHost);
