/*
 * Drives the customer's card screens in a browser and looks at what is shown after each step,
 * while the sandbox stands in for the server. A card gets into the list in three ways here: on the
 * bank's page, straight through the sandbox, or along with a payment. The steps of a test build on
 * one another, because each begins on the screen where the one before it ended. The last test goes
 * through attempts that end without a card, and checks that the message of one doesn't linger into
 * the next.
 */
import type { Page } from "@playwright/test";
import { ANNA, expect, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { tapTwice } from "./tapTwice";

/**
 * The browser reports the missing business profile of a private customer, and broken connections.
 */
test.use({ expectedErrors: /Failed to load resource/ });

/**
 * The bank's form is in a frame inside the payment screen, so its texts and buttons can't be found
 * from the page itself. A locator looks anew at each use, so this may be called before the frame
 * exists.
 */
const bankPage = (page: Page) =>
  page.getByTestId("payment-webview-instance").frameLocator("iframe");
const start = (page: Page) => page.getByTestId("cust-card-add-start");

test("cards are added on the bank's page, chosen and removed", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, ANNA);
  await page.getByTestId("customer-home-profile").click();
  await page.getByTestId("cust-profile-cards").click();
  await expect(page.getByTestId("cust-cards-empty")).toBeVisible();
  await shot("cards-empty");

  await page.getByTestId("cust-cards-add").click();
  await page.getByTestId("cust-card-add-disclosures-collapsed").click();
  await expect(page.getByRole("dialog", { name: "О роли платформы" })).toBeVisible();
  await shot("cards-disclosures");
  await page.getByTestId("legal-disclosures-about").click();
  await expect(page.getByTestId("about-quorvel-scroll")).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  // These two cards are stored while the screen for adding a card is open. With the one that the
  // bank adds below, the list must show three, which is why "12/30" is counted three times.
  await sandbox.addCard({
    phone: ANNA,
    fields: { panMasked: "427600******7781", cardType: "VISA" },
  });
  const { cardId } = await sandbox.addCard({
    phone: ANNA,
    fields: { panMasked: "510000******0044", cardType: "Mastercard", isDefault: false },
  });

  await shot("card-add");
  await start(page).click();
  await expect(bankPage(page).getByText("Привязка карты")).toBeVisible();
  await shot("card-add-bank");
  await bankPage(page).getByRole("button", { name: "Оплатить" }).click();
  await expect(page.getByText("2200 00** **** 0053")).toBeVisible();
  await expect(page.getByText("12/30")).toHaveCount(3);

  await shot("cards");
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("cards-large");
  await page.setViewportSize({ width: 390, height: 844 });

  // The default card has no button to make it the default. The button must go from this card, and
  // the single "По умолчанию" shows that the earlier default lost its label.
  await page.getByTestId(`cust-cards-set-default-${cardId}`).click();
  await expect(page.getByTestId(`cust-cards-set-default-${cardId}`)).toHaveCount(0);
  await expect(page.getByText("По умолчанию")).toHaveCount(1);
  await page.getByRole("button", { name: "Удалить: карта 0044" }).click();
  // A name given as a string also matches longer names, so "Удалить" finds "Удалить: карта 0044"
  // as well. The last match is the button that confirms.
  await page.getByRole("button", { name: "Удалить" }).last().click();
  await expect(page.getByText("5100 00** **** 0044")).toHaveCount(0);

  // A new task's form now has the note that the stored card pays for it.
  await page.goBack();
  await expect(page.getByTestId("cust-profile-cards")).toBeVisible();
  // A browser that is still going back ignores a second step back.
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.getByTestId("customer-home-fab").click();
  await page.getByTestId("cust-create-stored-card-consent-link").click();
  await expect(page.getByRole("dialog", { name: /Сохранённая карта/ })).toBeVisible();
});

test("a card that was stored with a payment is in the list at once", async ({ page, sandbox }) => {
  const openCards = async () => {
    await page.getByTestId("customer-home-profile").click();
    await page.getByTestId("cust-profile-cards").click();
  };
  await openAs(page, sandbox, ANNA);
  await openCards();
  await expect(page.getByTestId("cust-cards-empty")).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId("cust-profile-cards")).toBeVisible();
  await page.goBack();

  await page.getByText("Забрать документы").click();
  await page.getByTestId("cust-waiting-pay").click();
  const pay = bankPage(page).getByRole("button", { name: "Оплатить" });
  // The bank's page must be open before the card is stored. The list was already read as empty, so
  // the card shows at the end only if the application reads the list again after the payment.
  await expect(pay).toBeVisible();
  // As if "Запомнить карту" was ticked, which a simulated phone can't do on the bank's page.
  await sandbox.addCard({ phone: ANNA });
  await pay.click();
  await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();
  await page.getByRole("button", { name: "Задачи" }).click();
  await openCards();
  await expect(page.getByText("2200 00** **** 0053")).toBeVisible();
});

test.describe("trouble on the way to a new card", () => {
  test("every outcome is shown, and the next attempt starts afresh", async ({
    page,
    context,
    sandbox,
    shot,
  }) => {
    await openAs(page, sandbox, ANNA, "quorvel://cards/add");
    // An alert without text doesn't match, so a count of zero means that no message is shown, even
    // if an empty alert stays in the page.
    const notice = page.getByRole("alert").filter({ hasText: /./ });

    // Two quick taps must begin one attempt. The count of requests below relies on it.
    await tapTwice(start(page));
    await bankPage(page).getByRole("button", { name: "Отказаться" }).click();
    await expect(notice).toHaveText("Банк отклонил карту");
    await shot("card-add-refused");

    await start(page).click();
    // The refusal from the first attempt has to go as soon as the second begins.
    await expect(notice).toHaveCount(0);
    await bankPage(page).getByRole("button", { name: "Оплатить" }).waitFor();
    await page.getByTestId("payment-webview-cancel").click();
    await expect(page.getByText("Отменить оплату?")).toBeVisible();
    await shot("card-add-cancel");
    await page.getByRole("button", { name: "Подождать" }).click();
    await expect(page.getByText("Отменить оплату?")).toHaveCount(0);
    await page.keyboard.press("Escape");
    await page.getByRole("button", { name: "Закрыть", exact: true }).click();
    await expect(page.getByTestId("cust-card-add-webview")).toHaveCount(0);
    // Leaving the bank's page is the user's own choice, so it ends without a message.
    await expect(notice).toHaveCount(0);
    const begun = await sandbox.requests({ method: "POST", path: "/cards/init-add" });
    // One request for the double tap and one for the second attempt. Had both taps counted, there
    // would be three.
    expect(begun.items).toHaveLength(2);

    await context.setOffline(true);
    await start(page).click();
    await expect(notice).toHaveText("Что-то пошло не так. Попробуйте ещё раз.");
    await context.setOffline(false);

    // A page without encryption never opens.
    await sandbox.intercept({
      method: "POST",
      path: "/cards/init-add",
      answer: {
        status: 200,
        body: { requestKey: crypto.randomUUID(), paymentUrl: "http://bank.example" },
      },
    });
    // The answer has status 200, so the message comes from what is in it and not from a failed
    // request.
    await start(page).click();
    await expect(notice).toHaveText("Сервер вернул неожиданный формат");
  });
});
