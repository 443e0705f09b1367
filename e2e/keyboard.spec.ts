/*
 * Checks what a user without a mouse depends on: where the focus lands after a press, after a
 * screen change and after the camera closes. Later tests cut the network before a task is opened,
 * and look for a scaling animation on the page. Each test prepares its people and tasks in the
 * sandbox, opens the app as one person and then follows one path through it. Key presses go to
 * whatever has the focus, so the focus checks between the steps also keep the next key from going
 * astray.
 */
import type { Page } from "@playwright/test";
import { BUSINESS_INNS } from "../apps/sandbox/src/seed/businesses";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/* Phones have no Tab key to move through a screen. */
test.describe("without a pointer", { tag: "@browser" }, () => {
  test.use({ expectedErrors: /Failed to load resource/ });

  // Puts the focus on the element directly, so its place in the Tab order isn't tested here. The
  // identifier has to match a single element that can take the focus, or Enter wouldn't reach it.
  const press = async (page: Page, testId: string) => {
    await page.getByTestId(testId).focus();
    await page.keyboard.press("Enter");
  };

  test("the focus moves to a new screen's heading, and back to where it was", async ({
    page,
    sandbox,
  }) => {
    await openAs(page, sandbox, ANNA);
    await press(page, "customer-home-fab");
    const heading = page.getByRole("heading", { name: "Создать задачу" });
    await expect(heading).toBeFocused();
    await expect(heading, "no frame as around a field").toHaveCSS("outline-style", "none");

    await press(page, "cust-create-gate");
    await expect(page.getByTestId(/^cust-create-cat-/).first()).toBeFocused();
    await press(page, "cust-create-back");
    // One press of back is expected to lead from the categories to the home screen, with the focus
    // on the button that was pressed first.
    await expect(page.getByTestId("customer-home-fab")).toBeFocused();

    await press(page, "customer-home-tab-history");
    const outcomes = page.getByTestId(/^cust-history-outcome-/);
    await expect(outcomes.first()).toHaveAttribute("aria-pressed", "true");
    // An absent attribute fails this check too: the unselected outcome has to say "false" itself.
    await expect(outcomes.last()).toHaveAttribute("aria-pressed", "false");
  });

  test("a button that its press disables or removes doesn't lose the focus", async ({
    page,
    sandbox,
  }) => {
    const me = { identityVerifiedAt: "2026-03-02T09:00:00.000Z" };
    await sandbox.changePerson({ phone: ANNA, me });
    await openAs(page, sandbox, ANNA, "quorvel://business-profile");
    await page.getByTestId("business-inn").fill(BUSINESS_INNS.managed);
    // Presses Tab once from wherever the focus is, so the calls depend on the order of the steps
    // around them.
    const isNext = async (testId: string) => {
      await page.keyboard.press("Tab");
      await expect(page.getByTestId(testId)).toBeFocused();
    };
    // This stop isn't checked by name. The proof that Enter pressed the right thing is that the
    // email field gets the focus next.
    await page.keyboard.press("Tab");
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("business-email")).toBeFocused();
    await page.keyboard.type("buh@example.com");
    await isNext("business-email-send");
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("business-email-code")).toBeFocused();
    await page.keyboard.type("123456");
    await isNext("business-email-confirm");
    await page.keyboard.press("Enter");
    // The confirming button has done its work by now, and the focus has to be on this button
    // rather than fall back to the page's body.
    await expect(page.getByRole("button", { name: "Изменить почту" })).toBeFocused();
  });

  test("the focus returns from the camera", async ({ page, sandbox }) => {
    await openAs(page, sandbox, IGOR, "quorvel://perf/documents/CARGO_GAZELLE/driver_license");
    const photo = page.getByTestId("document-capture-front");
    await photo.focus();
    // The two Tab presses cancel out, so Enter opens the camera only if the keys alone bring the
    // focus back to the photo button.
    await page.keyboard.press("Tab");
    await page.keyboard.press("Shift+Tab");
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("camera-close")).toBeFocused();
    await page.keyboard.press("Tab");
    await expect(page.getByTestId("camera-shutter")).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(photo).toBeFocused();
  });

  test("the Tab key reaches the bank's page", async ({ page, sandbox }) => {
    await openAs(page, sandbox, ANNA, "quorvel://cards/add");
    await press(page, "cust-card-add-start");
    const pay = page.frameLocator("iframe").getByRole("button", { name: "Оплатить" });
    await expect(pay).toBeVisible();
    // The number of stops before the bank's button isn't fixed, so each try presses Tab once and
    // looks briefly. If the button were the third stop, two tries would fail and the third would
    // pass. With a long wait inside, the failed tries would use up the test's time.
    await expect(async () => {
      await page.keyboard.press("Tab");
      await expect(pay).toBeFocused({ timeout: 200 });
    }).toPass();
  });
});

test.describe("code that a browser hasn't loaded yet", { tag: "@browser" }, () => {
  test.use({ expectedErrors: /Failed to load resource|WebSocket/ });

  // Each row gives the heading that the opened task must show and, last, a test identifier by
  // which the script of that side's task screen is recognised.
  for (const [side, phone, list, task, ownButton] of [
    ["customer", ANNA, "customer-home-list", "Исполнитель в пути", "cust-accepted-chat"],
    ["performer", IGOR, "perf-shifts-list", "Принято", "perf-accepted-arrive"],
  ] as const) {
    test(`is there when a ${side} without a network opens a task`, async ({ page, sandbox }) => {
      const fields = { title: "Повесить полку" };
      await sandbox.addTask({ customer: ANNA, performer: IGOR, fields });
      // The script of a screen names the screen's test identifiers.
      const scripts = [ownButton, "chat-task-list"].map((testId) =>
        page.waitForResponse(
          async (answer) => answer.url().endsWith(".js") && (await answer.text()).includes(testId),
        ),
      );
      // The waits for the scripts have to be running before the app opens, because waitForResponse
      // sees only the answers that come after it is called.
      await openAs(page, sandbox, phone, side === "performer" ? "quorvel://perf/shifts" : "");
      await expect(page.getByTestId(list)).toContainText("Повесить полку");
      // Both scripts must arrive while the list is still on the screen: nobody has opened the task
      // yet.
      await Promise.all(scripts);
      // The sandbox must have been asked for the messages at least once before the network goes.
      await expect
        .poll(async () => (await sandbox.requests({ path: "/tasks/:id/messages" })).items.length)
        .toBeGreaterThan(0);
      // Lets the requests under way finish, as going offline would break them off.
      await page.waitForLoadState("networkidle");
      await page.context().setOffline(true);
      await page.getByTestId(list).getByText("Повесить полку").click();
      await expect(page.getByRole("heading", { name: task })).toBeVisible();
      await page.getByRole("button", { name: /чат/i }).click();
      await expect(page.getByTestId("chat-task-list")).toBeVisible();
    });
  }
});

test("the ring around a search is animated", { tag: "@browser" }, async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/waiting`);
  // Gathers the keyframes of all the animations running in the document. A keyframe without a
  // transform becomes the text "undefined", which simply doesn't match.
  const grows = () =>
    page.evaluate(() =>
      document
        .getAnimations()
        .flatMap(({ effect }) => (effect as KeyframeEffect).getKeyframes())
        .some(({ transform }) => `${transform}`.includes("scale")),
    );
  // The animation may start after the first look, hence the repeated question.
  await expect.poll(grows).toBe(true);
});
