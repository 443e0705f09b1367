import { act } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { files } from "#/platform/storage/files";
import { answer, ok, origin, render } from "#/testing/hooks";

/** The camera's own file. Its content is a number, because the test server parses it as JSON. */
async function shoot(): Promise<string> {
  const path = `${files.cacheDir}/shot.jpg`;
  await files.copy("data:image/jpeg,1", path);
  return `file://${path}`;
}
vi.doMock("../camera/useFramedPhoto", () => ({
  portrait: {},
  useFramedPhoto: (_shot: unknown, bring: (uri: string) => Promise<void>) => ({
    take: async () => bring(await shoot()),
  }),
}));
const { useAuthStore } = await import("#/session/session");
const { useIdentityDraft } = await import("./identityDraft");
const { useIdentityPhoto } = await import("./identityPhotos");

const draft = useIdentityDraft.getState;
const id = "0b0e2f30-0000-4000-8000-00000000000";
let photos = 0;
const presign = () => {
  photos += 1;
  return ok({
    uploadUrl: `${origin}/api/v1/objects/${photos}`,
    uploadHeaders: {},
    s3Key: `passports/${id}1/${id}${photos}.jpg`,
    expiresAt: "2030-01-01T10:00:00Z",
  });
};
const PRESIGN = "POST /users/me/identity-verification/presign";
const left = async (uris: (string | null)[]) =>
  (await Promise.all(uris.map((uri) => files.exists(uri ?? "")))).filter(Boolean).length;

it("keeps no photo on the phone that was replaced or whose user has signed out", async () => {
  answer({ [PRESIGN]: presign, "PUT /objects/1": ok(""), "PUT /objects/2": ok("") });
  draft().consent();
  const photo = render(() => useIdentityPhoto("passport_first"));
  await act(async () => photo.current.take());
  const first = draft().passportFirstUri;
  expect(await left([first])).toBe(1);
  await act(async () => photo.current.take());
  const second = draft().passportFirstUri;
  expect(draft().passportFirstKey).toContain(`${id}2.jpg`);
  await vi.waitFor(async () => expect(await left([first])).toBe(0));
  expect(await left([second])).toBe(1);

  // The user signs out while the third photo is being uploaded.
  let arrive = () => {};
  const held = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const slow = async () => {
    await held;
    return ok("");
  };
  answer({ [PRESIGN]: presign, "PUT /objects/3": slow });
  const going = photo.current.take();
  await vi.waitFor(() => expect(draft().coming.passport_first?.isGoing).toBe(true));
  const third = draft().coming.passport_first?.uri ?? null;
  useAuthStore.setState({ userId: "somebody else" });
  arrive();
  await going;
  expect(draft()).toMatchObject({ passportFirstKey: null, passportFirstUri: null, coming: {} });
  await vi.waitFor(async () => expect(await left([first, second, third])).toBe(0));

  // The camera was still open when the check ended.
  await photo.current.take();
  expect(draft().coming).toEqual({});
});

it("uploads a retaken photo at once, however long the first one takes", async () => {
  const [never, next] = [photos + 1, photos + 2];
  answer({
    [PRESIGN]: presign,
    [`PUT /objects/${never}`]: () => new Promise(() => {}),
    [`PUT /objects/${next}`]: ok(""),
  });
  draft().consent();
  const photo = render(() => useIdentityPhoto("passport_first"));
  void photo.current.take();
  await vi.waitFor(() => expect(photos).toBe(never));
  await act(async () => photo.current.take());
  expect(draft().passportFirstKey).toContain(`${id}${next}.jpg`);
});
