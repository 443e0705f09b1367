/*
 * Checks the media cache with downloads from a local test server, whose `seen` list shows which
 * requests were really made. Files are read back through `files`, so that the content counts and
 * not only the returned address. Several tests wipe the cache or change the server's answer
 * halfway, to see what a failed or outdated download leaves.
 */
import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { files } from "#/platform/storage/files";
import { startTestServer } from "#/testing/server";
import {
  clearMediaCache,
  ensureCachedMedia,
  getCachedMediaUri,
  keepMedia,
  keepUploaded,
  peekCachedMedia,
  renewCachedMedia,
  sweepMediaCache,
  uploadedCopy,
} from "./mediaCache";

const server = await startTestServer();
afterAll(() => server.stop());

beforeEach(async () => {
  // The cache remembers its files in module variables that outlast a test; the wipe empties these
  // along with the directory.
  await clearMediaCache();
  server.answerWith(() => ({ status: 200, body: "picture" }));
});

const photo = (name = "photo.JPG", query = "?signed=1") => `${server.origin}/${name}${query}`;
/**
 * Lists whatever is in the directory, so a forgotten `.part` file would show up as well.
 */
const kept = async () =>
  (await files.list(`${files.documentDir}/media-cache`)).map(({ path }) => path.split("/").at(-1));

// Scheme, host and query don't count, so the first two rows share a name: the hash of "/a" and its
// length, 2. Extensions of 2 to 5 characters are kept in lower case; "b" is too short and "abcdef"
// too long, so both become "jpg".
it.each([
  ["https://host/a", "70d2182d-2.jpg"],
  ["HTTP://other/a?signature=2", "70d2182d-2.jpg"],
  ["https://host/a.PNG?x=.gif", /-6\.png$/],
  ["https://host/a.b", /-4\.jpg$/],
  ["https://host/a.abcdef", /-9\.jpg$/],
  ["https://host", null],
  ["file:///documents/a.jpg", null],
])("%s has the local name %s", async (url, name) => {
  // Pretends that the file exists, as otherwise the answer would be null and show no name.
  vi.spyOn(files, "exists").mockResolvedValueOnce(true);
  const uri = await getCachedMediaUri(url);
  if (name === null) expect([uri, peekCachedMedia(url)]).toEqual([null, null]);
  else expect(uri?.split("/media-cache/")[1]).toMatch(name);
  vi.restoreAllMocks();
});

it("downloads an object once, under whatever address it comes", async () => {
  expect(peekCachedMedia(photo())).toBeUndefined();
  // Both calls look at the disk first; the second then finds the first one's download running and
  // shares it.
  const [one, two] = await Promise.all([
    ensureCachedMedia(photo()),
    ensureCachedMedia(photo("photo.JPG", "?signed=2")),
  ]);
  expect(one).toMatch(/^file:\/\/.*\.jpg$/);
  expect(two).toBe(one);
  expect(server.seen).toHaveLength(1);
  expect(peekCachedMedia(photo("photo.JPG", "?signed=3"))).toBe(one);
  expect(new TextDecoder().decode(await files.read(one ?? ""))).toBe("picture");
});

it("has what the user uploaded, without downloading it", async () => {
  // The upload address and the later download address have the same path, and therefore the same
  // local name.
  const slot = { uploadUrl: photo("own.jpg", "?upload=1"), s3Key: "chat/own.jpg" };
  await keepUploaded(slot, "data:text/plain,own");
  const own = await ensureCachedMedia(photo("own.jpg"));
  expect(uploadedCopy(slot.s3Key)).toBe(own);
  expect(new TextDecoder().decode(await files.read(own ?? ""))).toBe("own");
  expect(server.seen).toEqual([]);
});

const page = { status: 200, body: "<html>", headers: { "Content-Type": "text/html" } };
// The page answers with status 200, so only its content type gives it away.
it.each([{ status: 404, body: "no" }, page, "half" as const])(
  "keeps nothing of %j",
  async (answer) => {
    server.answerWith(() => answer);
    expect(await ensureCachedMedia(photo())).toBeNull();
    expect(await kept()).toEqual([]);
    server.answerWith(() => ({ status: 200, body: "picture" }));
    // A failed download must also leave the list of running ones, or this call would get the old
    // null again.
    expect(await ensureCachedMedia(photo())).not.toBeNull();
  },
);

it("replaces a copy that can't be read only once the new one is there", async () => {
  const copy = (await ensureCachedMedia(photo())) ?? "";
  server.answerWith(() => "drop");
  // The download goes to a `.part` file, which replaces the copy only when it is complete.
  expect(await renewCachedMedia(photo())).toBeNull();
  expect(new TextDecoder().decode(await files.read(copy))).toBe("picture");
  server.answerWith(() => ({ status: 200, body: "better" }));
  expect(await renewCachedMedia(photo())).toBe(copy);
  expect(new TextDecoder().decode(await files.read(copy))).toBe("better");
});

it("sweeps what is older than a week, and downloads it again when it is shown", async () => {
  await ensureCachedMedia(photo("old.jpg"));
  // Eight days are more than the seven that files are kept, so the old photo is due, while the one
  // stored after the jump isn't.
  vi.spyOn(Date, "now").mockReturnValue(Date.now() + 8 * 24 * 60 * 60_000);
  const fresh = await ensureCachedMedia(photo("new.jpg"));
  await sweepMediaCache();
  vi.restoreAllMocks();
  expect(await kept()).toEqual([fresh?.split("/").at(-1)]);
  // Undefined, not null: the sweep also forgets that the file was there, but it may be kept again.
  expect(peekCachedMedia(photo("old.jpg"))).toBeUndefined();
  expect(await ensureCachedMedia(photo("old.jpg"))).not.toBeNull();
});

it("a download that outlasts its user leaves nothing behind", async () => {
  const { download } = files;
  // Puts a wipe and the next user's download in the middle of this one, which then finishes with
  // an outdated count of wipes.
  vi.spyOn(files, "download").mockImplementationOnce(async (...request) => {
    await clearMediaCache();
    await ensureCachedMedia(photo("next.jpg"));
    return download(...request);
  });
  expect(await ensureCachedMedia(photo("secret.jpg"))).toBeNull();
  expect(peekCachedMedia(photo("secret.jpg"))).toBeUndefined();
  // The one file is the next user's.
  expect(await kept()).toHaveLength(1);
});

it("a wipe also ends the downloads that were still to come", async () => {
  // The wipe comes while the first file is being answered, so `keepMedia` never asks for the
  // second.
  server.answerWith(async () => {
    await clearMediaCache();
    return { status: 200, body: "picture" };
  });
  await keepMedia([photo("one.jpg"), photo("two.jpg")]);
  expect(server.seen).toHaveLength(1);
});
