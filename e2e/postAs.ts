import type { Control } from "../apps/sandbox/src/control";

/** Sends what another person's phone would. */
export async function postAs(address: string, sandbox: Control, phone: string) {
  const { accessToken } = await sandbox.signIn({ phone });
  return async (path: string, body: object) => {
    const headers = {
      Authorization: `Bearer ${accessToken}`,
      "Content-Type": "application/json",
      "X-Idempotency-Key": crypto.randomUUID(),
    };
    const request = { method: "POST", headers, body: JSON.stringify(body) };
    const answer = await fetch(`${address}/api/v1${path}`, request);
    if (!answer.ok) throw new Error(`${path}: ${answer.status} ${await answer.text()}`);
  };
}
