/* What the measurements in a browser have in common. */

import { tsImport } from "tsx/esm/api";

export const { controlOf } = await tsImport(
  "../../apps/sandbox/src/control/index.ts",
  import.meta.url,
);

/** `stored` is what the browser's storage holds of the session. */
export async function signIn(url, phone) {
  const { me, accessToken, refreshToken } = await controlOf(url).signIn({ phone });
  const secret = JSON.stringify({ accessToken, refreshToken });
  const tokens = JSON.stringify({ account: "tokens", secret });
  return { me, accessToken, stored: { "secure/quorvel.auth.tokens": tokens } };
}

/** Opens the application and waits until there is something to press or to type into. */
export async function openUsable(page, url) {
  await page.addInitScript(() => {
    const look = () => {
      const usable = document.querySelector("#root :is([role=button], [role=link], button, input)");
      if (usable?.getClientRects().length) performance.mark("usable");
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  await page.goto(url);
  await page.waitForFunction(() => performance.getEntriesByName("usable").length > 0);
}

/** @param {number[]} numbers */
export const median = (numbers) =>
  [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)];
