const { withAndroidManifest } = require("expo/config-plugins");

/**
 * Parts of the manifest for which Expo's settings have no field: the other applications that this
 * one may look for, and an upright screen that a camera page may still turn.
 * @type {import("expo/config-plugins").ConfigPlugin<{ packages: string[], schemes: string[] }>}
 */
module.exports = (config, { packages, schemes }) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        package: packages.map((name) => ({ $: { "android:name": name } })),
        intent: schemes.map((scheme) => ({
          action: [{ $: { "android:name": "android.intent.action.VIEW" } }],
          data: [{ $: { "android:scheme": scheme } }],
        })),
      },
    ];
    const activity = manifest.application?.[0]?.activity?.[0];
    if (activity) activity.$["android:screenOrientation"] = "portrait";
    return mod;
  });
