import type { Page } from "@playwright/test";
import { ANNA, expect, test } from "./fixtures";
import { keptDraft } from "./keptDraft";
import { openAs } from "./openAs";
import { tapTwice } from "./tapTwice";

/** A private customer has no business profile, which the browser reports. */
test.use({ expectedErrors: /Failed to load resource/ });

const PICKER = "quorvel://map/addr-picker";
const confirm = (page: Page) => page.getByTestId("map-addr-confirm");

async function dragMap(page: Page, right: number, down: number) {
  // The address may be loaded before the map.
  await page.getByRole("application").waitFor();
  await page.mouse.move(200, 450);
  await page.mouse.down();
  await page.mouse.move(200 + right / 2, 450 + down / 2, { steps: 3 });
  await page.mouse.move(200 + right, 450 + down, { steps: 3 });
  // Without this pause the map would glide on after the drag.
  await page.waitForTimeout(200);
  await page.mouse.up();
}

test("a place is found by its name and becomes the task's address", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA, "quorvel://tasks/create");
  await page.getByTestId("cust-create-use-pin").click();
  const search = page.getByTestId("map-addr-search");
  await search.fill("тр");
  await expect(page.getByTestId("map-addr-search-results")).toHaveCount(0);
  await search.fill("трёхсвятская 6");
  await expect(page.getByTestId("map-addr-search-suggest-0")).toContainText("Трёхсвятская");
  await shot("map-search");
  await page.getByTestId("map-addr-search-suggest-0").click();
  await expect(page.getByTestId("map-addr-search-results")).toHaveCount(0);
  await expect(confirm(page)).toHaveText("Использовать этот адрес");
  await shot("map-found");
  // The second tap must not close the form below.
  await tapTwice(confirm(page));
  await expect(page.getByTestId("cust-create-address")).toHaveValue(/Трёхсвятская/);
  await expect(page.getByText("Место указано точкой на карте")).toBeVisible();
});

test("the map opens where the device is, and a moved pin has its own address", {
  tag: "@browser",
}, async ({ page, sandbox }) => {
  await openAs(page, sandbox, ANNA, PICKER);
  await expect(page.getByTestId("map-addr-locate")).toBeVisible();
  await expect(confirm(page)).toHaveText("Использовать этот адрес");
  await dragMap(page, -150, 120);
  // The button is pressed at once, and waits for the new place's address.
  await confirm(page).click();
  const { pinnedPoint, selectedAddress, addressInput } = await keptDraft(page);
  expect(pinnedPoint?.lng).toBeGreaterThan(35.9176);
  expect(pinnedPoint?.lat).toBeGreaterThan(56.8587);
  expect(selectedAddress).not.toBeNull();
  expect(addressInput).toBe(selectedAddress?.value);
});

test("a point without an address can be chosen, also outside the service area", async ({
  page,
  sandbox,
  shot,
}) => {
  const lookups = { method: "POST", path: "/addresses/reverse-geocode" };
  await sandbox.intercept({ ...lookups, answer: { status: 503 }, times: 100 });
  await openAs(page, sandbox, ANNA, "quorvel://tasks/create");
  await page.getByTestId("cust-create-use-pin").click();
  await page.getByTestId("map-addr-search").fill("москва тверская 1");
  await page.getByTestId("map-addr-search-suggest-0").click();
  await expect(page.getByText("Адреса здесь нет — это нормально.")).toBeVisible();
  await shot("map-no-address");
  await confirm(page).click();
  await expect(page.getByText("В этой локации мы пока не работаем")).toBeVisible();
  const { pinnedPoint, selectedAddress, addressInput } = await keptDraft(page);
  expect(pinnedPoint?.lat).toBeLessThan(56);
  expect([selectedAddress, addressInput ?? ""]).toEqual([null, ""]);
});

test.describe("without the device's position", () => {
  test.use({ permissions: [] });

  for (const link of [PICKER, `${PICKER}?initialLat=abc&initialLng=1`]) {
    test(`${link} opens at the town's centre, and leaving writes nothing`, async ({
      page,
      sandbox,
    }) => {
      await openAs(page, sandbox, ANNA, link);
      await expect(confirm(page)).toHaveText("Использовать этот адрес");
      await expect(page.getByTestId("map-addr-locate")).toHaveCount(0);
      const { items } = await sandbox.requests({ path: "/addresses/reverse-geocode" });
      expect(items.map(({ body }) => body)).toEqual([
        { lat: 56.8587, lng: 35.9176, radiusMeters: 500, count: 1 },
      ]);
      await page.getByTestId("map-addr-back").click();
      await expect(confirm(page)).toHaveCount(0);
      expect((await keptDraft(page)).pinnedPoint ?? null).toBeNull();
    });
  }
});
