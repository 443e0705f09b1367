import { bundle } from "../scripts/bundle.mjs";

/** The files of scenarios named on the command line, as in `playwright test -c e2e signin`. */
const named = process.argv
  .slice(3)
  .filter((word) => /^[\w/.-]+$/.test(word) && !/^(-|e2e$|\d+$)/.test(word));
const wantsKit =
  named.length === 0 || named.some((name) => /kit|camera|device|maps|overlays/.test(name));

/** Builds what the scenarios share: the preview, and the kit's page for those that open it. */
export default async function buildPreview() {
  const [preview, kit] = await Promise.all([
    bundle("web"),
    wantsKit ? bundle("web", { entry: "e2e/kit/entry.tsx" }) : undefined,
  ]);
  Object.assign(process.env, { PREVIEW_DIR: preview, ...(kit && { KIT_DIR: kit }) });
}
