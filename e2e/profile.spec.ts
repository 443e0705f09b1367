import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, OLEG, TIMUR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

/** The browser reports that a private customer has no business profile, and broken connections. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const title = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });

async function look(page: Page, shot: (name: string) => Promise<void>, name: string) {
  await shot(name);
  await page.setViewportSize({ width: 320, height: 640 });
  await shot(`${name}-narrow`);
  await enlargeType(page);
  await shot(`${name}-large`);
  await page.setViewportSize({ width: 390, height: 844 });
}

/** Opens each screen from the profile and comes back. */
async function goEachWay(page: Page, ways: Record<string, string>) {
  for (const [way, name] of Object.entries(ways)) {
    await page.getByTestId(way).click();
    await expect(title(page, name)).toBeVisible();
    await page.getByRole("button", { name: "Назад", exact: true }).click();
    await expect(title(page, "Профиль")).toBeVisible();
  }
}

test("a customer's profile tells how they stand and leads to everything they have here", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA);
  await page.getByTestId("customer-home-profile").click();
  await expect(page.getByText("Анна Смирнова")).toBeVisible();
  await expect(page.getByTestId("cust-profile-status")).toContainText("В порядке");
  await expect(page.getByText("4 370 ₽")).toBeVisible();
  await goEachWay(page, {
    "cust-profile-status": "Статус профиля",
    // Waits for the loaded screen, because its header replaces the first one with its back button.
    "cust-profile-business": "Подтвердите личность",
    "cust-profile-payments": "Мои платежи",
    "cust-profile-documents": "Документы и чеки",
    "cust-profile-cards": "Мои карты",
    "cust-profile-operator-measures": "Мои ограничения",
    "cust-profile-legal-docs": "Юридические документы",
    "cust-profile-settings": "Настройки",
    "cust-profile-about": "Как устроен «Кворвел»",
    "cust-profile-support": "Поддержка",
  });
  await page.getByText("Анна Смирнова").scrollIntoViewIfNeeded();
  await look(page, shot, "profile-customer");
});

test("a profile still shows the user without a network", async ({ page, sandbox }) => {
  await openAs(page, sandbox, ANNA);
  await sandbox.goDown();
  await page.getByTestId("customer-home-profile").click();
  await expect(page.getByText("Анна Смирнова")).toBeVisible();
  await expect(page.getByText("— ₽")).toBeVisible();
  await sandbox.comeBack();
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.getByTestId("customer-home-profile").click();
  await expect(page.getByText("4 370 ₽")).toBeVisible();
});

test("the rows of a profile stay under the finger while its figures are on their way", {
  tag: "@browser",
}, async ({ page, sandbox }) => {
  for (const path of ["/users/me/customer-stats", "/users/me/legal-entity/config"]) {
    await sandbox.intercept({ path, held: true });
  }
  await openAs(page, sandbox, ANNA);
  await page.getByTestId("customer-home-profile").click();
  await expect(page.getByText("— ₽")).toBeVisible();
  const place = () => page.getByTestId("cust-profile-payments").boundingBox();
  const before = await place();
  await sandbox.letGo();
  await expect(page.getByText("4 370 ₽")).toBeVisible();
  await expect(page.getByText("По категориям")).toBeVisible();
  expect(await place()).toEqual(before);
});

test("a profile photo comes from the gallery or the camera, and a failure changes nothing", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, IGOR, "quorvel://perf/profile");
  const face = page.getByTestId("perf-profile-avatar");
  const choose = (way: string) => page.getByRole("button", { name: way }).click();
  const avatar = async () => (await sandbox.person({ phone: IGOR })).me.avatarUrl;

  await sandbox.intercept({ method: "PUT", path: "/objects/*", answer: { status: 403 } });
  await face.click();
  await shot("avatar-source");
  await takePhoto(page, () => choose("Выбрать из галереи"));
  const dialog = page.getByRole("dialog");
  await expect(dialog).toContainText("Не удалось загрузить фото. Попробуйте ещё раз.");
  await dialog.getByRole("button").click();
  expect(await avatar()).toBeNull();

  await sandbox.intercept({ method: "PUT", path: "/objects/*", held: true });
  await face.click();
  await takePhoto(page, () => choose("Выбрать из галереи"));
  await expect(face).toBeDisabled();
  await sandbox.letGo();
  await expect(face).toBeEnabled();
  const first = await avatar();
  expect(first).not.toBeNull();

  await face.click();
  await choose("Сделать селфи");
  await page.getByTestId("camera-shutter").click();
  await expect.poll(avatar).not.toBe(first);
  await expect(face).toBeEnabled();
  await shot("profile-performer");
});

test("a restricted customer learns why, appeals, and reads the decision", async ({
  page,
  sandbox,
  shot,
}) => {
  const reasonText = "Три отмены подряд после оплаты";
  const fields = { type: "risk_restriction", reasonText } as const;
  const { measureId } = await sandbox.addMeasure({ phone: ANNA, fields });
  await sandbox.changePerson({ phone: ANNA, me: { riskZone: "blocked" } });
  await openAs(page, sandbox, ANNA, "quorvel://profile/status");
  await expect(title(page, "Профиль ограничен")).toBeVisible();
  await look(page, shot, "profile-status");

  await sandbox.intercept({
    path: "/users/me/operator-measures",
    times: 3,
    answer: { status: 503 },
  });
  await page.getByTestId("cust-status-measures").click();
  await page.getByTestId("operator-measures-retry").click();
  await expect(page.getByText(reasonText)).toBeVisible();
  await look(page, shot, "measures");

  await page.getByTestId(`operator-measure-appeal-${measureId}`).click();
  await expect(page.getByText(/Апелляция блокировки аккаунта/)).toBeVisible();
  await page.getByTestId("support-create-input").fill("Отменял не я, а исполнители");
  await page.getByTestId("support-create-submit").click();
  await expect(title(page, "T-1001")).toBeVisible();
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.getByTestId(`operator-measure-appeal-open-${measureId}`).click();
  await expect(page.getByText("Отменял не я, а исполнители")).toBeVisible();

  await sandbox.decideAppeal({ phone: ANNA, isLifted: true });
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await expect(page.getByText("Апелляция рассмотрена, мера снята.")).toBeVisible();
});

test("a blocked account reads why, without an application around it", async ({ page, sandbox }) => {
  await openAs(page, sandbox, OLEG);
  await page.getByTestId("blocked-operator-measures").click();
  await expect(page.getByText("Блокировка аккаунта")).toBeVisible();
  await page.getByRole("button", { name: "Обжаловать" }).click();
  await expect(page.getByTestId("support-create-input")).toBeVisible();
});

test("a performer's profile leads to everything about their work", async ({ page, sandbox }) => {
  await openAs(page, sandbox, IGOR, "quorvel://perf/profile");
  await expect(page.getByTestId("perf-profile-status")).toContainText("В порядке");
  await goEachWay(page, {
    "perf-profile-status": "Статус профиля",
    "perf-profile-home-location": "Домашний адрес",
    "perf-profile-identity": "Статус проверки личности",
    "perf-profile-ip-status": "Статус ИП",
    "perf-profile-self-employed": "Статус самозанятого",
    "perf-profile-lknpd": "Автоматические чеки",
    "perf-profile-payout-requisites": "Куда выплачивать",
    "perf-profile-categories": "Мои категории",
    "perf-profile-limits": "Мои лимиты",
    "perf-profile-service-acts": "Акты оказанных услуг",
    "perf-profile-settlements": "Акты сверки",
    "perf-profile-operator-measures": "Мои ограничения",
    "perf-profile-legal-docs": "Юридические документы",
    "perf-profile-settings": "Настройки",
    "perf-profile-about": "Как устроен «Кворвел»",
    "perf-profile-support": "Поддержка",
  });
  await page.getByTestId("perf-profile-wallet").click();
  await expect(title(page, "Выплаты")).toBeVisible();
});

test("a newcomer finds first what keeps them from work", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, TIMUR, "quorvel://perf/profile");
  await expect(page.getByText("Подтвердить личность")).toBeVisible();
  await look(page, shot, "profile-newcomer");
  await page.getByTestId("perf-profile-identity").click();
  await expect(title(page, "Подтверждение личности")).toBeVisible();
});

test("the red dot of a performer's profile says at the top what it wants", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.intercept({
    path: "/support/unread-count",
    times: 9,
    answer: { status: 200, body: { count: 2 } },
  });
  await openAs(page, sandbox, IGOR);
  const profile = page.getByRole("tab", { name: "Профиль" });
  await expect(profile.getByTestId("tab-dot").first()).toBeVisible();
  await profile.click();
  const decision = page.getByTestId("perf-profile-identity");
  await expect(decision.getByTestId("news-dot")).toBeVisible();
  await expect(page.getByTestId("perf-profile-support")).toContainText("2");
  await look(page, shot, "profile-performer-news");
  await decision.click();
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await expect(page.getByTestId("news-dot")).toHaveCount(0);
});

test("the radius that was chosen last holds, however slow the network", async ({
  page,
  sandbox,
}) => {
  await openAs(page, sandbox, IGOR, "quorvel://perf/profile");
  const radius = (metres: number) => page.getByTestId(`perf-profile-radius-${metres}`);
  const settings = { method: "PATCH", path: "/users/me/settings" };
  await sandbox.intercept({ ...settings, held: true });
  await radius(10_000).click();
  await radius(5_000).click();
  await radius(3_000).click();
  await sandbox.letGo();
  await expect(page.getByTestId("perf-profile-radius-value")).toHaveText("3 км");
  expect((await sandbox.person({ phone: IGOR })).me.searchRadiusM).toBe(3_000);

  await sandbox.intercept({ ...settings, drop: "before" });
  await radius(15_000).click();
  await expect(page.getByTestId("perf-profile-radius-error")).toBeVisible();
  await expect(page.getByTestId("perf-profile-radius-value")).toHaveText("3 км");
  await radius(15_000).click();
  await expect(page.getByTestId("perf-profile-radius-value")).toHaveText("15 км");
  await expect(page.getByTestId("perf-profile-radius-error")).toHaveCount(0);
  await sandbox.intercept({ ...settings, drop: "after" });
  await radius(30_000).click();
  await expect(page.getByTestId("perf-profile-radius-value")).toHaveText("30 км");
  await expect(page.getByTestId("perf-profile-radius-error")).toHaveCount(0);
});

test("a performer tells how they work, and then their VAT rate", async ({
  page,
  sandbox,
  shot,
}) => {
  const mode = (name: string) => page.getByTestId(`work-mode-${name}`);
  const verified = { verifiedMode: "ip", vatRate: null, vatResetAt: null } as const;
  const work = { mode: { ...verified, declaredMode: "self_employed", mismatch: false } } as const;
  await sandbox.changePerson({ phone: IGOR, work });
  await sandbox.intercept({
    method: "PATCH",
    path: "/users/me/performer/work-mode",
    answer: { status: 409, body: { code: "BUSY", message: "Сначала завершите перевозку" } },
  });
  await openAs(page, sandbox, IGOR, "quorvel://perf/profile");
  // An open question that may keep a performer from tasks comes first, also after the answer.
  await expect(page.getByRole("heading", { name: "Как вы работаете" })).toBeInViewport();
  await expect(mode("become-ip-npd")).toBeVisible();
  await mode("ip").click();
  await expect(page.getByText("Сначала завершите перевозку")).toBeVisible();
  await expect(mode("self_employed")).toBeChecked();
  // The answer is lost, but the change was made, as the next reading tells.
  await sandbox.intercept({
    method: "PATCH",
    path: "/users/me/performer/work-mode",
    drop: "after",
  });
  await mode("ip").click();
  await expect(mode("ip")).toBeChecked();
  await expect(page.getByText("Нет соединения")).toHaveCount(0);
  await expect(page.getByTestId("perf-profile-limits")).toHaveCount(0);

  await expect(page.getByText(/Перед первой задачей укажите ставку НДС/)).toBeVisible();
  await page.getByRole("radio", { name: "7 %" }).click();
  await expect(page.getByText(/Перевозчиков с НДС подключим позже/)).toBeVisible();
  await expect(page.getByRole("heading", { name: /Как вы работаете|Статистика/ })).toHaveText([
    "Как вы работаете",
    "Статистика",
  ]);
  await mode("ip").scrollIntoViewIfNeeded();
  await look(page, shot, "work-mode");
});

test("a performer reads what their cancellations cost", async ({ page, sandbox, shot }) => {
  await sandbox.intercept({ path: "/users/me/cancellations", times: 3, answer: { status: 503 } });
  await openAs(page, sandbox, IGOR);
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await page.getByTestId("perf-shifts-tab-history").click();
  await page.getByTestId("perf-shifts-cancellations-link").click();
  await expect(page.getByText("Не удалось загрузить историю")).toBeVisible();
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByText("Отменил за 3 ч 10 мин до старта")).toBeVisible();
  await expect(page.getByText(/Автоматическая отмена/)).toBeVisible();
  await look(page, shot, "cancellations");
});
