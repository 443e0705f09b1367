import type { APIRequestContext } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";

/** Sends a request as another person does from a device of their own. */
export async function askAs(
  request: APIRequestContext,
  sandbox: Control,
  phone: string,
  path: string,
  data: object,
) {
  const { accessToken } = await sandbox.signIn({ phone });
  const headers = { authorization: `Bearer ${accessToken}` };
  const answer = await request.post(`/api/v1${path}`, { headers, data });
  if (!answer.ok()) throw new Error(`${path}: ${await answer.text()}`);
}
