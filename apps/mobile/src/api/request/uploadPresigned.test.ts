/*
 * Sends real requests from uploadPresigned to a local test server, which records what arrives and
 * answers as each test tells it to. The cases cover what goes over the wire and how an outcome is
 * sorted: done, refused by the store, or not answered at all.
 */
import { afterAll, expect, it } from "vitest";
import { startTestServer } from "#/testing/server";
import { uploadPresigned } from "./uploadPresigned";

const server = await startTestServer();
afterAll(() => server.stop());

const body = new TextEncoder().encode("photo");
const upload = (more = {}) =>
  uploadPresigned({ uploadUrl: `${server.origin}/key`, body, contentType: "image/png", ...more });

it.each([
  [undefined, [["content-type", "image/png"]]],
  [
    { "Content-Type": "image/webp", "X-Token": "1" },
    [
      ["content-type", "image/webp"],
      ["x-token", "1"],
    ],
  ],
])("puts the bytes with nothing but the agreed headers (%j)", async (headers, sent) => {
  server.answerWith(() => ({ status: 200 }));
  await upload({ headers });
  expect(server.seen).toMatchObject([{ method: "PUT", url: "/key", body: "photo" }]);
  // fetch adds an Accept header that the caller didn't ask for, so it is left out of the
  // comparison.
  const own = server.seen[0]?.headers.filter(([name]) => !/^accept$/i.test(name));
  expect(own?.map(([name, value]) => [name.toLowerCase(), value]).sort()).toEqual(sent);
});

it("counts a page as no answer, but not an empty answer", async () => {
  const headers = { "Content-Type": "text/html; charset=UTF-8" };
  server.answerWith(() => ({ status: 201, body: "", headers }));
  await upload();
  // Only the body differs in kind from the answer before: HTML with content counts as a page.
  server.answerWith(() => ({ status: 200, body: "<html>", headers }));
  await expect(upload()).rejects.toMatchObject({ name: "NetworkError" });
});

it("tells a refusal from no answer", async () => {
  server.answerWith(() => ({ status: 403 }));
  await expect(upload()).rejects.toThrow("S3 upload failed: 403");
  // Silence ends only through the time limit, which would be 60 seconds by default.
  for (const answer of ["drop", "silence"] as const) {
    server.answerWith(() => answer);
    await expect(upload({ timeoutMs: 100 })).rejects.toMatchObject({ name: "NetworkError" });
  }
});
