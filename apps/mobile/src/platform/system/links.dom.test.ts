import { expect, it } from "vitest";
import { links } from "./links";

it("gives a link that comes while the application starts, and only once", async () => {
  location.hash = "quorvel://legal";
  expect(await links.getInitial()).toBe("quorvel://legal");
  expect(location.hash).toBe("");
  expect(await links.getInitial()).toBeNull();
});
