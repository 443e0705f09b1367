import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";

/** Opens the application as somebody who signed in earlier, at a link when one is given, until it hears the marketplace. */
export async function openAs(page: Page, sandbox: Control, phone: string, link = "") {
  const { accessToken, refreshToken } = await sandbox.signIn({ phone });
  const secret = JSON.stringify({ accessToken, refreshToken });
  // Only once: later the application keeps its own tokens, or has signed out.
  await page.addInitScript(
    (entry) => {
      if (sessionStorage.getItem("opened")) return;
      sessionStorage.setItem("opened", "yes");
      localStorage.setItem("secure/quorvel.auth.tokens", entry);
    },
    JSON.stringify({ account: "tokens", secret }),
  );
  // What happens from now on reaches a running application by itself. On a busy machine the start may
  // take as long as the scenario has.
  const listening = page
    .waitForEvent("websocket", {
      predicate: (socket) => socket.url().includes("/ws/user/"),
      timeout: 0,
    })
    .then((socket) => socket.waitForEvent("framereceived", { timeout: 0 }));
  await page.goto(link ? `/#${link}` : "/");
  await listening;
}
