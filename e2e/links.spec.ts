import { ANNA, expect, test } from "./fixtures";
import { openAs } from "./openAs";

test("links from outside open their screen, at the start and later", async ({ page, sandbox }) => {
  await openAs(page, sandbox, ANNA, "quorvel-demo://cards");
  await expect(page.getByText("Мои карты")).toBeVisible();
  await page.evaluate(() => {
    location.hash = "quorvel-demo://legal";
  });
  await expect(page.getByText("Юридические документы")).toBeVisible();
});

test("a link waits until the user may open its screen", async ({ page, sandbox }) => {
  const change = (onboardingCompletedAt: string | null) =>
    sandbox.changePerson({ phone: ANNA, me: { onboardingCompletedAt } });
  await change(null);
  await openAs(page, sandbox, ANNA, "quorvel-demo://cards");
  await expect(page.getByText("Обработка персональных данных")).toBeVisible();

  await change(new Date().toISOString());
  await expect(async () => {
    // This event makes the application read the user's record again.
    await sandbox.sendEvent({ phone: ANNA, eventCode: "risk_zone_changed" });
    await expect(page.getByText("Мои карты")).toBeVisible({ timeout: 1_000 });
  }).toPass();
});

/** An announcement may link to any screen. */
const announcement = { eventCode: "platform_announcement", deepLink: "quorvel://cards" };

test("an opened push leads to its screen, also when it launches the application", async ({
  page,
  sandbox,
}) => {
  await openAs(page, sandbox, ANNA);
  await page.goto(`/?push=${Buffer.from(JSON.stringify(announcement)).toString("base64url")}`);
  await expect(page.getByText("Мои карты")).toBeVisible();

  const data = { eventCode: "legal_document_changed" };
  await expect
    .poll(() => sandbox.sendPush({ phone: ANNA, type: "opened", data }))
    .toEqual({ delivered: 1 });
  await expect(page.getByText("Юридические документы")).toBeVisible();
});

test("important news slides in, can be swiped away, and opens its screen", async ({
  page,
  sandbox,
  shot,
}) => {
  const banner = page.getByRole("alert").getByRole("button");
  const tellNews = async () => {
    await sandbox.sendEvent({
      phone: ANNA,
      eventCode: announcement.eventCode,
      priority: "high",
      title: "Привяжите карту заранее, чтобы не ждать",
      body: "Тогда задача уйдёт исполнителям сразу после публикации, а деньги спишутся только после того, как вы примете работу.",
      context: announcement,
    });
    await expect(banner).toBeVisible();
    // The banner ignores taps while it slides in, and for a moment after.
    await pass(600);
  };
  /** The clock moves only here: on a slow machine the banner would close before it is touched. */
  const pass = (ms: number) => page.clock.runFor(ms);
  const lastsFor = async () => {
    let ms = 0;
    for (; (await banner.count()) > 0; ms += 100) await pass(100);
    return ms;
  };

  await page.clock.install();
  await openAs(page, sandbox, ANNA);
  await expect(page.getByTestId("customer-home-fab")).toBeVisible();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1_000));
  await tellNews();
  await shot("banner");
  const moveTo = async (y: number) => {
    // A swipe without any duration doesn't count as one.
    await pass(20);
    await page.mouse.move(200, y);
  };
  const pullUp = async (way: number) => {
    await banner.hover();
    await page.mouse.move(200, 60);
    await page.mouse.down();
    await moveTo(60 - way / 2);
    await moveTo(60 - way);
    await page.mouse.up();
  };
  // A short pull neither presses the banner nor closes it.
  await pullUp(12);
  expect(await lastsFor()).toBeGreaterThan(2_000);
  await expect(page.getByText("Мои карты")).toBeHidden();
  await tellNews();
  await pullUp(40);
  expect(await lastsFor()).toBeLessThan(1_000);

  await tellNews();
  await banner.hover();
  await page.mouse.down();
  // The banner's time runs out although a finger keeps moving on it, and lifting it presses
  // nothing.
  await pass(3_000);
  await expect(async () => {
    await moveTo(20);
    await moveTo(10);
    expect(await banner.count()).toBe(0);
  }).toPass({ intervals: [0] });
  await page.mouse.up();
  await expect(page.getByText("Мои карты")).toBeHidden();

  await tellNews();
  await page.clock.resume();
  await banner.tap();
  await expect(page.getByText("Мои карты")).toBeVisible();
  await expect(banner).toBeHidden();
});
