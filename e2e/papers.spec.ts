import { ANNA, expect, IGOR, IRINA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource/ });

test("a bookkeeper finds every receipt, act and monthly document without asking anybody", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, IRINA, "quorvel://tmp-docs");
  await expect(page.getByRole("heading", { name: "Кассовые чеки" })).toBeVisible();
  await shot("documents");
  await page.getByTestId("cust-docs-kind-closing").click();
  await expect(page.getByRole("heading", { name: "Закрывающие документы" })).toBeVisible();
  await shot("documents-closing");
  await page.getByTestId("cust-docs-kind-npd").click();
  await shot("documents-npd");
  await page.setViewportSize({ width: 320, height: 640 });
  await page.getByTestId("cust-docs-kind-all").click();
  await enlargeType(page);
  await shot("documents-320-large");
});
