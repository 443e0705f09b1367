/*
 * Runs putFile against a local test server: the size limit, a sign-out during the upload, and the
 * reuse of a key already obtained.
 */
import { afterAll, expect, it } from "vitest";
import { persistOfflineMedia } from "#/session/offlineMedia";
import { startTestServer } from "#/testing/server";
import { setBearerToken } from "./exchange";
import { forgetUploads, putFile } from "./putFile";

const server = await startTestServer();
afterAll(() => server.stop());

const slot = { uploadUrl: `${server.origin}/key`, s3Key: "key" };
const jpeg = { uri: "data:,photo", contentType: "image/jpeg" };

it("asks for a place by the file's size, and for none when it is too large", async () => {
  const sizes: number[] = [];
  const askForSlot = async (size: number) => {
    sizes.push(size);
    return slot;
  };
  // "photo" has 5 bytes: a limit of 4 refuses it before a slot is asked for, and a limit of 5 lets
  // it through, so sizes holds a single 5.
  await expect(putFile({ ...jpeg, maxBytes: 4 }, askForSlot)).rejects.toThrow("FILE_TOO_LARGE");
  expect(await putFile({ ...jpeg, maxBytes: 5 }, askForSlot)).toBe("key");
  expect(sizes).toEqual([5]);
  expect(server.seen).toMatchObject([{ method: "PUT", url: "/key", body: "photo" }]);
});

it("doesn't give the next user a file that the previous one was uploading", async () => {
  const signOut = () => setBearerToken(null);
  server.answerWith(() => {
    // The sign-out falls between putFile's two line checks: the upload itself succeeds, and the
    // second check then throws the NetworkError.
    signOut();
    return { status: 200 };
  });
  await expect(putFile(jpeg, async () => slot)).rejects.toMatchObject({ name: "NetworkError" });
});

it("uploads a copy once, also if the request that names it is repeated", async () => {
  server.answerWith(() => ({ status: 200 }));
  const copy = { ...jpeg, uri: await persistOfflineMedia(jpeg.uri) };
  // The second round finds the key under the copy's address and returns it without sending
  // anything.
  for (const _ of [1, 2]) await putFile(copy, async () => slot);
  expect(server.seen).toHaveLength(1);
  forgetUploads([copy.uri]);
  await putFile(copy, async () => slot);
  expect(server.seen).toHaveLength(2);
});
