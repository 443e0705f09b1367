import { randomUUID } from "node:crypto";
import { SAMPLE_PEOPLE } from "../seed/people";
import type { World } from "../world";

/** Where the browser application keeps its tokens. */
const TOKENS = "secure/quorvel.auth.tokens";

/** Identifies this run of the sandbox: a browser's tokens from an earlier run are invalid. */
const RUN = randomUUID();

/**
 * Every sample person has an address that opens signed in as them, such as
 * "http://anna.localhost:4100". Browsers keep separate storage for each, so one machine can show
 * two people at once. After a sign-out, only a new tab signs in again.
 */
export function sessionScript({ people, sessions }: World, host: string | undefined) {
  const door = host?.match(/^([\w-]+)\.localhost(:\d+)?$/)?.[1];
  const phone = SAMPLE_PEOPLE.find((person) => person.door === door)?.phone;
  const person = phone === undefined ? undefined : people.withPhone(phone);
  if (!person) return null;
  const entry = JSON.stringify({
    account: "tokens",
    secret: JSON.stringify(sessions.open(person)),
  });
  return `<script>(() => {
  const run = "${RUN}";
  if (sessionStorage.getItem("sandbox/run") === run) return;
  sessionStorage.setItem("sandbox/run", run);
  if (localStorage.getItem("sandbox/run") !== run) {
    localStorage.clear();
    indexedDB.deleteDatabase("quorvel-files");
    localStorage.setItem("sandbox/run", run);
  }
  if (!localStorage.getItem("${TOKENS}")) localStorage.setItem("${TOKENS}", ${JSON.stringify(entry)});
})()</script>`;
}
