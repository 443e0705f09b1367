import { TaskPhotoPresignResponseSchema } from "@quorvel/contract";
import { afterEach, beforeEach, expect } from "vitest";
import { type Control, controlOf } from "./control";
import { type Sandbox, startSandbox } from "./server";

/**
 * Starts a new sandbox for each test of a file, and gives helpers to use it as its people. A test
 * fails when the sandbox breaks the contract.
 */
export function tellStories() {
  let sandbox: Sandbox;
  beforeEach(async () => {
    sandbox = await startSandbox({ quiet: true });
  });
  afterEach(async () => {
    expect((await control.badAnswers()).items).toEqual([]);
    await sandbox.close();
  });
  const control = new Proxy({} as Control, {
    get: (_, name: keyof Control) => controlOf(sandbox.url)[name],
  });

  /** Signs a person in, and gives a function that sends requests as them. */
  const as = async (phone: string) => {
    const { accessToken } = await control.signIn({ phone });
    return async (method: string, path: string, body?: unknown, headers = {}) => {
      const answer = await fetch(`${sandbox.url}/api/v1${path}`, {
        method,
        headers: {
          authorization: `Bearer ${accessToken}`,
          "content-type": "application/json",
          ...headers,
        },
        ...(body !== undefined && { body: JSON.stringify(body) }),
      });
      return { status: answer.status, body: (await answer.json()) as unknown };
    };
  };

  const upload = async (
    ask: Awaited<ReturnType<typeof as>>,
    path: string,
    more: object = { purpose: "completion" },
  ) => {
    const presigned = await ask("POST", path, { mimeType: "image/jpeg", ...more });
    const slot = TaskPhotoPresignResponseSchema.parse(presigned.body);
    const answer = await fetch(slot.uploadUrl, {
      method: "PUT",
      headers: { "content-type": "image/jpeg", ...slot.uploadHeaders },
      body: new Uint8Array([1, 2, 3]),
    });
    expect(answer.status).toBe(200);
    return slot.s3Key;
  };

  /** Opens a page of the bank, as the application does, and presses one of its buttons. */
  const atBank = async (address: string, button: "confirm" | "refuse", form = "") => {
    const page = address.replace("https://bank.quorvel.example/", `${sandbox.url}/bank/`);
    expect(await (await fetch(page)).text()).toContain("Оплатить");
    const answer = await fetch(`${page}/${button}`, { method: "POST", body: form });
    return answer.text();
  };

  /** Opens a document of the marketplace, and checks that it is a real file. */
  const paper = async (address: string | null | undefined) => {
    const file = await fetch(
      String(address).replace("https://documents.quorvel.example/", `${sandbox.url}/documents/`),
    );
    const bytes = Buffer.from(await file.arrayBuffer());
    expect(bytes.toString("latin1", 0, 5)).toBe("%PDF-");
    return bytes;
  };

  return { control, as, upload, atBank, paper };
}
