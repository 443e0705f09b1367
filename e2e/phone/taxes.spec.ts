import { expect, TIMUR, test } from "../fixtures";
import { openAs } from "../openAs";

test("a bank's application opens from the guide", { tag: "@android" }, async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, TIMUR, "quorvel://perf/become-ip-npd");
  await expect(page.getByText("Открыть:")).toBeVisible();
  await shot("tax-banks");
  await expect(page.getByRole("button", { name: "Альфа" })).toBeHidden();
  const opened = page.waitForEvent("popup");
  await page.getByTestId("perf-become-ip-npd-bank-tbank").click();
  expect((await opened).url()).toBe("com.idamob.tinkoff.android");
});
