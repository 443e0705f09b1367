import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA } from "./fixtures";
import { openAs } from "./openAs";

/** Fields of the create draft, as the phone keeps them. */
export type Draft = Record<string, unknown>;

const suggestion = (street: string, house: string, geoLat: number, geoLon: number) => ({
  value: `Тверь, ${street}, ${house}`,
  unrestrictedValue: `Тверская обл., Тверь, ${street}, ${house}`,
  components: {
    kladrId: null,
    fiasId: null,
    regionKladrId: null,
    city: "Тверь",
    settlement: null,
    street,
    house,
    geoLat,
    geoLon,
    qcGeo: 0,
  },
});

const tomorrow = () => {
  const day = new Date(Date.now() + 86_400_000);
  return day.toLocaleDateString("ru-RU", { timeZone: "Europe/Moscow" });
};

/** Lacks nothing but the tap. */
export const COURIER: Draft = {
  category: "COURIER",
  title: "Забрать документы",
  addressInput: "Тверь, ул. Трёхсвятская, 6",
  selectedAddress: suggestion("ул. Трёхсвятская", "6", 56.8597, 35.9118),
  scheduledDate: tomorrow(),
  scheduledTime: "12:00",
  estimatedHours: "1",
  pricePerformer: "650",
};

/** Opens the form with a draft that the customer began a moment ago. */
export async function openForm(page: Page, sandbox: Control, draft: Draft) {
  if (page.url() === "about:blank") {
    await openAs(page, sandbox, ANNA);
    await page.getByRole("heading", { name: "Ищу помощника" }).waitFor();
  }
  await page.evaluate((fields) => {
    const state = { ...fields, _lastTouchedAt: Date.now() };
    const entry = "cust-create-draft/cust-create-draft";
    localStorage.setItem(entry, JSON.stringify({ state, version: 9 }));
  }, draft);
  await reopenForm(page);
}

/** Starts the application anew, at the form. */
export async function reopenForm(page: Page) {
  // The same address again would load nothing.
  await page.goto("/favicon.ico");
  await page.goto("/#quorvel://tasks/create");
  await page.getByTestId("cust-create-submit").waitFor();
}
