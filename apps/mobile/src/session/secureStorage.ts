import { type TokenPair, TokenPairSchema } from "@quorvel/contract/me";
import { isRecord } from "../base/isRecord";
import { secure } from "../platform/storage/secure";
import { randomUuid } from "../platform/system/uuid";

const TOKENS = "quorvel.auth.tokens";
const PROFILE = "quorvel.auth.profile";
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
    // Nothing can be done about it, and the next sign-in overwrites the entry.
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
      const tokens = TokenPairSchema.safeParse(value).data;
      const userId = isRecord(value) && typeof value.userId === "string" ? value.userId : null;
      return tokens ? { tokens, userId } : null;
    }),
  );

export const clearTokens = (): Promise<void> => inTurn(() => removeQuietly(TOKENS));

export const saveProfile = (profile: object): Promise<void> =>
  inTurn(() => secure.write(PROFILE, "profile", JSON.stringify(profile)));

/** Unchecked: an older version of the application may have written it. */
export const loadProfile = (): Promise<unknown> =>
  inTurn(() => readJson<unknown>(PROFILE, (value) => value));

export const clearProfile = (): Promise<void> => inTurn(() => removeQuietly(PROFILE));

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
