/*
 * Checks which scanned texts and application links are accepted, and with what result. Most
 * refused codes are made by changing one detail of a valid one, so each row points to a single
 * rule. The refusal's code matters as much as the refusal itself, since the user's message depends
 * on it.
 */
import { describe, expect, it } from "vitest";
import {
  createStaffLinkQr,
  externalQuorvelEntry,
  parseQuorvelScan,
  QUORVEL_SCAN_ORIGINS,
  QuorvelScanError,
} from "./scan";

const { prod, demo } = QUORVEL_SCAN_ORIGINS;
/**
 * The normal form of the code: typed in lower case with hyphens, it must still come out like this.
 */
const CODE = "ABCDEFGH2345";
const PROD_QR = `${prod}/scan#v=1&type=staff-notifications&code=${CODE}`;

describe("parseQuorvelScan", () => {
  // The last row sits exactly on the length limit. Its padding is spaces, which are trimmed once
  // the length has been checked.
  it.each([
    ["as printed", PROD_QR],
    ["made by this contract", createStaffLinkQr("prod", " abcd-efgh-2345 ")],
    ["with white space around it", `\n ${PROD_QR} `],
    ["in another order", `${prod}/scan#code=${CODE}&type=staff-notifications&v=1`],
    ["with the code as typed", PROD_QR.replace(CODE, "abcd-efgh-2345")],
    ["percent-encoded", PROD_QR.replace("staff-notifications", "staff%2Dnotifications")],
    ["of 1024 characters", PROD_QR.padEnd(1024)],
  ])("accepts a code %s", (_, scanned) => {
    expect(parseQuorvelScan(scanned, "prod")).toEqual({
      version: 1,
      kind: "staff-notifications",
      contour: "prod",
      code: CODE,
    });
  });

  // The expected codes follow the order of the checks. Length is measured before trimming, so one
  // more space than the limit allows is "invalid". A broken escape in the version is "invalid"
  // too, because decoding comes before the version is compared. A missing version is
  // "unsupported", but a missing code is "invalid".
  it.each([
    ["too long", PROD_QR.padEnd(1025), "invalid"],
    ["over plain HTTP", PROD_QR.replace("https", "http"), "foreign"],
    ["of another path", PROD_QR.replace("/scan", "/scan/"), "foreign"],
    ["of a longer host", PROD_QR.replace(prod, `${prod}.evil.example`), "foreign"],
    ["with a second #", `${PROD_QR}#`, "foreign"],
    ["with an empty fragment", `${prod}/scan#`, "foreign"],
    ["of another version", PROD_QR.replace("v=1", "v=2"), "unsupported"],
    ["of another kind", PROD_QR.replace("staff-notifications", "task"), "unsupported"],
    ["without a version", PROD_QR.replace("v=1&", ""), "unsupported"],
    ["without a code", `${prod}/scan#v=1&type=staff-notifications`, "invalid"],
    ["with the code twice", `${PROD_QR}&code=${CODE}`, "invalid"],
    ["with a foreign field", `${PROD_QR}&x=1`, "invalid"],
    ["with an empty piece", `${PROD_QR}&`, "invalid"],
    ["with two = in a piece", `${PROD_QR}=`, "invalid"],
    ["with a broken escape", PROD_QR.replace("v=1", "v=%E0%A4%A"), "invalid"],
    ["with a digit outside the alphabet", PROD_QR.replace("2345", "2340"), "invalid"],
  ])("refuses a code %s", (_, scanned, code) => {
    expect(refusalOf(scanned, "prod").code).toBe(code);
  });

  it("sends the user to the application that the code is for", () => {
    // The message names the application that the code belongs to, not the one that scanned it.
    expect(refusalOf(PROD_QR, "demo")).toMatchObject({
      code: "contour",
      message: "Это код рабочего Кворвела. Откройте обычное приложение и отсканируйте его там.",
    });
    expect(refusalOf(PROD_QR.replace(prod, demo), "prod")).toMatchObject({
      code: "contour",
      message: "Это код DEMO. Откройте Кворвел DEMO и отсканируйте его там.",
    });
  });
});

/**
 * Returns the refusal itself, so that a test can look at both its code and its message.
 */
function refusalOf(scanned: string, contour: "demo" | "prod"): QuorvelScanError {
  try {
    parseQuorvelScan(scanned, contour);
  } catch (error) {
    // Any other error is thrown on, so a crash or a schema error can't pass for a refusal.
    if (error instanceof QuorvelScanError) return error;
    throw error;
  }
  // Reached only when parsing threw nothing, which makes an accepted code fail the test.
  throw new Error("The code was accepted");
}

it.each([
  ["quorvel://scan", "prod", "scan"],
  ["quorvel://scan/", "prod", "scan"],
  ["quorvel://staff-notifications", "prod", "staff"],
  ["quorvel-demo://staff-notifications/", "demo", "staff"],
  ["quorvel://scan", "demo", null],
  ["quorvel://scan?from=mail", "prod", null],
  ["QUORVEL://scan", "prod", null],
  ["quorvel://scanner", "prod", null],
])("the link %s in contour %s opens %s", (link, contour, entry) => {
  expect(externalQuorvelEntry(link, contour)).toBe(entry);
});
