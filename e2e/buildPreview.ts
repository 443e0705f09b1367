import { bundle } from "../scripts/bundle.mjs";

/** Builds what all scenarios share: the preview and the kit's page. */
export default async function buildPreview() {
  const [preview, kit] = await Promise.all([
    bundle("web"),
    bundle("web", { entry: "e2e/kit/entry.tsx" }),
  ]);
  Object.assign(process.env, { PREVIEW_DIR: preview, KIT_DIR: kit });
}
