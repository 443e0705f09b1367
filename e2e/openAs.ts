import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";

/**
 * Opens the application for a person who is already signed in, at `link` if there is one, and waits
 * until the live channel is connected.
 */
export async function openAs(page: Page, sandbox: Control, phone: string, link = "") {
  const { accessToken, refreshToken } = await sandbox.signIn({ phone });
  const secret = JSON.stringify({ accessToken, refreshToken });
  // Only before the first page: later the application has its own tokens, or has signed out.
  await page.addInitScript(
    (entry) => {
      if (sessionStorage.getItem("opened")) return;
      sessionStorage.setItem("opened", "yes");
      localStorage.setItem("secure/quorvel.auth.tokens", entry);
    },
    JSON.stringify({ account: "tokens", secret }),
  );
  // From then on, the application hears of every change. On a busy machine this may take as long as
  // the whole scenario may.
  const listening = page
    .waitForEvent("websocket", {
      predicate: (socket) => socket.url().includes("/ws/user/"),
      timeout: 0,
    })
    .then((socket) => socket.waitForEvent("framereceived", { timeout: 0 }));
  await page.goto(link ? `/#${link}` : "/");
  await listening;
}
