import { randomBytes } from "node:crypto";
import type { TokenPair } from "@quorvel/contract";
import type { Person } from "./person";

const ACCESS_LIFE_MS = 15 * 60_000;

/** One signed-in device. The old refresh token stays valid until the new one is used. */
type Session = { person: Person; refresh: string; earlier: string | null };

const token = (kind: string) => `${kind}.${randomBytes(24).toString("base64url")}`;

export class Sessions {
  private sessions = new Set<Session>();
  private access = new Map<string, { session: Session; until: number }>();

  private issue(session: Session): TokenPair {
    const accessToken = token("access");
    this.access.set(accessToken, { session, until: Date.now() + ACCESS_LIFE_MS });
    return { accessToken, refreshToken: session.refresh };
  }

  open(person: Person): TokenPair {
    const session: Session = { person, refresh: token("refresh"), earlier: null };
    this.sessions.add(session);
    return this.issue(session);
  }

  /** Also takes the token that was just replaced: a lost answer must not sign anybody out. */
  refresh(refreshToken: string): TokenPair | null {
    for (const session of this.sessions) {
      if (refreshToken === session.refresh) session.earlier = refreshToken;
      else if (refreshToken !== session.earlier) continue;
      session.refresh = token("refresh");
      return this.issue(session);
    }
    return null;
  }

  personOf(accessToken: string | undefined): Person | null {
    const found = accessToken === undefined ? undefined : this.access.get(accessToken);
    return found && found.until > Date.now() ? found.session.person : null;
  }

  expireAccess(whose?: Person) {
    for (const [accessToken, { session }] of this.access) {
      if (!whose || session.person === whose) this.access.delete(accessToken);
    }
  }

  /**
   * The access token stays valid until it expires: the device still needs it to drop its push
   * token.
   */
  close(refreshToken: string) {
    for (const session of this.sessions) {
      const isIt = session.refresh === refreshToken || session.earlier === refreshToken;
      if (isIt) this.sessions.delete(session);
    }
  }

  closeAll(whose?: Person) {
    for (const session of this.sessions) {
      if (!whose || session.person === whose) this.sessions.delete(session);
    }
    this.expireAccess(whose);
  }
}
