import { UploadRefusedError, UploadUnansweredError } from "#/base/errors";
import { withTimeLimit } from "#/base/timeLimit";

type PresignedUpload = {
  uploadUrl: string;
  body: Uint8Array<ArrayBuffer>;
  contentType: string;
  /** Those that the upload address was signed with. */
  headers?: Record<string, string> | undefined;
  timeoutMs?: number;
};

/** Puts a file where the server said. The address itself is the permission. */
export async function uploadPresigned(upload: PresignedUpload): Promise<void> {
  const { uploadUrl, body, contentType, headers = {}, timeoutMs = 60_000 } = upload;
  const lines = new Headers({ "Content-Type": contentType });
  for (const [name, value] of Object.entries(headers)) lines.set(name, value);

  const request = { method: "PUT", headers: lines, body, credentials: "omit" } as const;
  const { ok, status, isPage } = await withTimeLimit(timeoutMs, (signal) =>
    put(uploadUrl, { ...request, signal }),
  ).catch((error: unknown) => {
    throw new UploadUnansweredError(error instanceof Error ? error.message : undefined);
  });
  if (!ok) throw new UploadRefusedError(status);
  // The store's answer to an upload is empty. A page comes from a network that wants a sign-in.
  if (isPage) throw new UploadUnansweredError();
}

async function put(url: string, request: RequestInit) {
  const answer = await fetch(url, request);
  const { ok, status, headers } = answer;
  const isHtml = headers.get("Content-Type")?.startsWith("text/html") ?? false;
  return { ok, status, isPage: ok && isHtml && (await answer.text()) !== "" };
}
