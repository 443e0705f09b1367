import { ANNA, expect, test } from "./fixtures";
import { openAs } from "./openAs";

/** Some documents fail to load on purpose. */
test.use({ expectedErrors: /Failed to load resource/ });

test("documents lead to each other and to their earlier editions", async ({ page, shot }) => {
  const title = (name: string) =>
    expect(page.getByRole("heading", { name, exact: true }).first()).toBeVisible();
  const close = page.getByTestId("policy-doc-close");
  const isVoid = page.getByText("Эта редакция утратила силу.");

  // The documents can be read without signing in.
  await page.goto("/#quorvel://legal");
  await expect(page.getByTestId("legal-docs-item-marketing_consent")).toBeAttached();
  await shot("legal-docs");
  await page.getByTestId("legal-docs-item-rules").click();
  await title("Правила платформы");
  await expect(page.getByText("Версия 2.0").last()).toBeVisible();
  await shot("legal-doc");

  const policy = page.getByRole("link", { name: "политике обработки персональных данных" });
  await policy.scrollIntoViewIfNeeded();
  // A key press reaches the link only if it can take the focus, which a click wouldn't show.
  await policy.press("Enter");
  await title("Политика обработки персональных данных");
  // The document underneath stays in the page with its own button, so the last one belongs to the
  // document on top.
  await close.last().click();

  const earlier = page.getByTestId("policy-doc-history-1.0");
  // Version and date have no space between them in the text: `Версия 1.0` is followed directly by
  // `01.02.2026`.
  await expect(earlier).toHaveText("Версия 1.001.02.2026");
  await earlier.click();
  await expect(isVoid).toBeVisible();
  await expect(page.getByText("Первая редакция правил")).toBeVisible();
  await shot("legal-doc-archived");
  await close.last().click();
  await expect(isVoid).toHaveCount(0);
  // Without `last()` the click fails if two buttons match, so it also shows that a single document
  // is left open.
  await close.click();
  await expect(page.getByTestId("legal-docs-list")).toBeVisible();

  // A notification may link to the current edition, but no link offers to accept a document.
  await page.evaluate(() => {
    location.hash = "quorvel://legal/rules?version=2.0&acceptable=true";
  });
  await expect(page.getByText("Кто есть кто")).toBeVisible();
  await expect(isVoid).toHaveCount(0);
  // Zero would also be counted on a page that is still loading, which is why the document's text
  // is awaited first.
  await expect(page.getByTestId("policy-doc-accept")).toHaveCount(0);
});

test("a document shows all its words, including bold ones and links", async ({ page }) => {
  await page.goto("/#quorvel://legal/rules");
  const text = (words: string) => expect(page.getByText(words).first()).toBeVisible();
  await text("Правила действуют для всех");
  await text("Заказчик описывает задачу и платит за неё.");
  // These words run from plain text into the label of a link, so they match only if both are shown
  // as one sentence.
  await text("сказано в политике обработки персональных данных");
});

test("a document that fails to load can be loaded again", async ({ page, sandbox, shot }) => {
  const path = "/policies/rules/current";
  const lost = page.getByText("Нет связи. Проверьте интернет.");
  await sandbox.intercept({ path, drop: "before" });
  await openAs(page, sandbox, ANNA, "quorvel://legal/rules");
  await expect(lost).toBeVisible();
  await shot("legal-doc-offline");

  const body = "Подробности на [сайте](https://quorvel.example/rules).";
  await sandbox.intercept({
    path,
    answer: {
      status: 200,
      body: {
        docType: "rules",
        version: "3",
        title: "Правила",
        body,
        severity: null,
        effectiveAt: null,
        publishedAt: null,
      },
    },
  });
  await page.getByTestId("policy-doc-retry").click();
  // The wait begins before the click and isn't awaited yet; started afterwards, it could miss the
  // popup.
  const outside = page.waitForEvent("popup");
  await page.getByRole("link", { name: "сайте" }).click();
  await (await outside).close();
  await page.getByTestId("policy-doc-close").click();

  await sandbox.intercept({
    path: "/policies/pdn_policy/current",
    answer: { status: 404, body: { code: "DOCUMENT_NOT_FOUND", message: "" } },
  });
  await page.evaluate(() => {
    location.hash = "quorvel://legal/pdn_policy";
  });
  await expect(page.getByText("Документ пока недоступен")).toBeVisible();
  // Asking again wouldn't bring a document that the server doesn't have, so unlike the lost
  // request above this answer offers no retry.
  await expect(page.getByRole("button", { name: "Повторить" })).toHaveCount(0);
  await shot("legal-doc-missing");
});
