import { NetworkError } from "./errors";

export type PresignedUpload = {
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

  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeoutMs);
  try {
    const {
      ok,
      status,
      headers: answered,
    } = await put(uploadUrl, {
      method: "PUT",
      headers: lines,
      body,
      credentials: "omit",
      signal: controller.signal,
    });
    // A store answers an upload with nothing; a page comes from a network that wants a sign-in.
    if (ok && answered.get("Content-Type")?.startsWith("text/html")) throw new NetworkError();
    if (!ok) throw new Error(`S3 upload failed: ${status}`);
  } finally {
    clearTimeout(timer);
  }
}

const put = (url: string, request: RequestInit): Promise<Response> =>
  fetch(url, request).catch((error: unknown) => {
    throw new NetworkError(error instanceof Error ? error.message : undefined);
  });
