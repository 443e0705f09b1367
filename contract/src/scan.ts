import { StaffLinkCodeRequestSchema } from "./staff-notifications";

/** The application's own links, and the QR code that binds a staff member's account. */

type Contour = "demo" | "prod";

/** The website's address in each contour. The QR codes begin with it. */
export const QUORVEL_SCAN_ORIGINS: Record<Contour, string> = {
  demo: "https://demo.quorvel.example",
  prod: "https://quorvel.example",
};

const KIND = "staff-notifications";
const MAX_SCAN_LENGTH = 1024;

const MESSAGES = {
  invalid: "Код повреждён или не поддерживается.",
  foreign: "Это не код Кворвела.",
  unsupported: "Этот код пока не поддерживается. Обновите Кворвел.",
};
const OTHER_CONTOUR_MESSAGES: Record<Contour, string> = {
  demo: "Это код DEMO. Откройте Кворвел DEMO и отсканируйте его там.",
  prod: "Это код рабочего Кворвела. Откройте обычное приложение и отсканируйте его там.",
};

export type QuorvelScanErrorCode = keyof typeof MESSAGES | "contour";

/** Why a scanned code was refused; the message is meant for the user. */
export class QuorvelScanError extends Error {
  override readonly name = "QuorvelScanError";

  constructor(
    readonly code: QuorvelScanErrorCode,
    message: string,
  ) {
    super(message);
  }
}

const refusal = (code: keyof typeof MESSAGES) => new QuorvelScanError(code, MESSAGES[code]);

export type QuorvelScan = {
  version: 1;
  kind: typeof KIND;
  contour: Contour;
  code: string;
};

export const nativeQuorvelScheme = (contour: string) =>
  contour === "demo" ? "quorvel-demo" : "quorvel";

/** The two links that open a tool instead of a screen: the scanner and the staff notifications. */
export function externalQuorvelEntry(link: string, contour: string): "scan" | "staff" | null {
  const root = `${nativeQuorvelScheme(contour)}://`;
  if (link === `${root}scan` || link === `${root}scan/`) return "scan";
  if (link === `${root}${KIND}` || link === `${root}${KIND}/`) return "staff";
  return null;
}

/** The QR text that binds a staff member's account; a malformed code throws the schema's error. */
export function createStaffLinkQr(contour: Contour, linkCode: string): string {
  const { code } = StaffLinkCodeRequestSchema.parse({ code: linkCode });
  return `${QUORVEL_SCAN_ORIGINS[contour]}/scan#v=1&type=${KIND}&code=${code}`;
}

/** Reads a scanned text; throws `QuorvelScanError` unless it is a code for this contour. */
export function parseQuorvelScan(scanned: string, expected: Contour): QuorvelScan {
  if (scanned.length > MAX_SCAN_LENGTH) throw refusal("invalid");

  const { contour, fragment } = splitScanLink(scanned.trim());
  if (contour !== expected) {
    throw new QuorvelScanError("contour", OTHER_CONTOUR_MESSAGES[contour]);
  }

  const fields = readFragment(fragment);
  if (fields.get("v") !== "1" || fields.get("type") !== KIND) throw refusal("unsupported");

  const link = StaffLinkCodeRequestSchema.safeParse({ code: fields.get("code") });
  if (!link.success) throw refusal("invalid");
  return { version: 1, kind: KIND, contour, code: link.data.code };
}

function splitScanLink(link: string): { contour: Contour; fragment: string } {
  for (const contour of ["demo", "prod"] as const) {
    const start = `${QUORVEL_SCAN_ORIGINS[contour]}/scan#`;
    const fragment = link.slice(start.length);
    if (link.startsWith(start) && fragment !== "" && !fragment.includes("#")) {
      return { contour, fragment };
    }
  }
  throw refusal("foreign");
}

function readFragment(fragment: string): Map<string, string> {
  const fields = new Map<string, string>();
  for (const piece of fragment.split("&")) {
    const [name, value, ...rest] = piece.split("=").map(decode);
    if (name === undefined || value === undefined || rest.length > 0) throw refusal("invalid");
    if (!["v", "type", "code"].includes(name) || fields.has(name)) throw refusal("invalid");
    fields.set(name, value);
  }
  return fields;
}

function decode(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    throw refusal("invalid");
  }
}
