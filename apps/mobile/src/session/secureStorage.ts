import { type MeResponse, MeResponseSchema, type TokenPair } from "@quorvel/contract/me";
import { ENV } from "#/base/env";
import { isRecord } from "#/base/isRecord";
import { kvStorage } from "#/platform/storage/kvStorage";
import { secure } from "#/platform/storage/secure";
import { randomUuid } from "#/platform/system/uuid";

const TOKENS = "quorvel.auth.tokens";
const PROFILE = "quorvel.auth.profile";
const SIGN_OUTS = "quorvel.auth.sign-outs";
const DEVICE = "quorvel.device.id";

let lastCall: Promise<unknown> = Promise.resolve();

/** The keystore may finish calls out of order, and a late write must not undo a removal. */
function inTurn<T>(call: () => Promise<T>): Promise<T> {
  const result = lastCall.then(call);
  lastCall = result.catch(() => {});
  return result;
}

async function removeQuietly(service: string): Promise<void> {
  try {
    await secure.remove(service);
  } catch {
    // The entry stays, until the next sign-in overwrites it.
  }
}

/** The stored JSON value, or null; an entry that `accept` refuses is removed. */
async function readJson<T>(service: string, accept: (value: unknown) => T | null) {
  const entry = await secure.read(service).catch(() => null);
  if (!entry) return null;
  try {
    const value = accept(JSON.parse(entry.secret));
    if (value !== null) return value;
  } catch {
    // Not JSON.
  }
  await removeQuietly(service);
  return null;
}

/** The tokens and whose they are; null when an earlier version has stored them. */
type StoredTokens = { tokens: TokenPair; userId: string | null };

export const saveTokens = ({ tokens, userId }: StoredTokens): Promise<void> => {
  const { accessToken, refreshToken } = tokens;
  const secret = JSON.stringify({ accessToken, refreshToken, ...(userId && { userId }) });
  return inTurn(() => secure.write(TOKENS, "tokens", secret));
};

export const loadTokens = (): Promise<StoredTokens | null> =>
  inTurn(() =>
    readJson(TOKENS, (value) => {
      const tokens = pairOf(value);
      if (!tokens || !isRecord(value)) return null;
      return { tokens, userId: typeof value.userId === "string" ? value.userId : null };
    }),
  );

function pairOf(value: unknown): TokenPair | null {
  if (!isRecord(value)) return null;
  const { accessToken, refreshToken } = value;
  if (typeof accessToken !== "string" || typeof refreshToken !== "string") return null;
  return { accessToken, refreshToken };
}

export const clearTokens = (): Promise<void> => inTurn(() => removeQuietly(TOKENS));

export const saveProfile = (profile: MeResponse): Promise<void> =>
  inTurn(() => {
    const secret = JSON.stringify({ writtenBy: ENV.appVersion, profile });
    return secure.write(PROFILE, "profile", secret);
  });

export const loadProfile = (): Promise<MeResponse | null> =>
  inTurn(() =>
    readJson(PROFILE, (value) => {
      if (!isRecord(value)) return null;
      // This version has checked it already, and the first screen needn't wait for the schemas.
      if (value.writtenBy === ENV.appVersion) return value.profile as MeResponse;
      return MeResponseSchema.safeParse(value.profile ?? value).data ?? null;
    }),
  );

export const clearProfile = (): Promise<void> => inTurn(() => removeQuietly(PROFILE));

/** Users whose sign-out the server doesn't know of yet, with the tokens for reporting it. */
type SignOuts = Record<string, TokenPair>;

/** Whether the keystore holds any: asking the keystore itself is slow. */
const flags = kvStorage("sign-outs");
let hasSignOuts = flags.getItem("noted") !== null;

const readSignOuts = async (): Promise<SignOuts> => {
  if (!hasSignOuts) return {};
  const stored = await readJson(SIGN_OUTS, (value) => (isRecord(value) ? value : null));
  const pairs = Object.entries(stored ?? {}).map(([userId, value]) => [userId, pairOf(value)]);
  return Object.fromEntries(pairs.filter(([, pair]) => pair !== null));
};

export const loadSignOuts = (): Promise<SignOuts> => inTurn(readSignOuts);

/**
 * Stores the tokens for reporting a user's sign-out; with null there is nothing to report any more.
 * With `former` it does so only if those tokens are still stored, and tells whether they were.
 */
export const noteSignOut = (
  userId: string,
  tokens: TokenPair | null,
  former?: TokenPair,
): Promise<boolean> =>
  inTurn(async () => {
    const { [userId]: held, ...others } = await readSignOuts();
    if (former && held?.refreshToken !== former.refreshToken) return false;
    const noted = tokens ? { ...others, [userId]: tokens } : others;
    if (Object.keys(noted).length > 0) {
      hasSignOuts = true;
      flags.setItem("noted", "yes");
      // Without a keystore there was no session to end either.
      await secure.write(SIGN_OUTS, "sign-outs", JSON.stringify(noted)).catch(() => {});
    } else if (hasSignOuts) {
      await removeQuietly(SIGN_OUTS);
      hasSignOuts = false;
      flags.removeItem("noted");
    }
    return true;
  });

let deviceId: Promise<string> | undefined;

/** Names this installation towards the server; outlives every sign-out. */
export function getOrCreateDeviceId(): Promise<string> {
  deviceId ??= inTurn(async () => {
    const stored = await secure.read(DEVICE).catch(() => null);
    if (stored?.secret) return stored.secret;
    const made = randomUuid();
    // Without a keystore the identifier lasts as long as the process.
    await secure.write(DEVICE, "device", made).catch(() => {});
    return made;
  });
  return deviceId;
}
