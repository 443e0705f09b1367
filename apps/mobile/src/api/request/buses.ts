import { Listeners } from "#/base/listeners";

/** The server no longer serves this version; carries the text to show. */
const appOutdated = new Listeners<string>("app-outdated");
export const onAppOutdated = appOutdated.add;
export const notifyAppOutdated = appOutdated.tell;

/** A request stayed unauthorized, and renewing the token didn't help: the session is over. */
const unauthorized = new Listeners("unauthorized");
export const onUnauthorized = unauthorized.add;
export const notifyUnauthorized = unauthorized.tell;
