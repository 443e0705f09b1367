const { copyFileSync, mkdirSync } = require("node:fs");
const { join } = require("node:path");
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require("expo/config-plugins");

/**
 * Adds an icon for notifications. Android draws it in one colour, in which the application's own
 * icon would be a blank square. The location service finds the picture by its name, Firebase by the
 * entry.
 * @type {import("expo/config-plugins").ConfigPlugin}
 */
module.exports = (config) =>
  withDangerousMod(
    withAndroidManifest(config, (mod) => {
      AndroidConfig.Manifest.addMetaDataItemToMainApplication(
        AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults),
        "com.google.firebase.messaging.default_notification_icon",
        "@drawable/notification_icon",
        "resource",
      );
      return mod;
    }),
    [
      "android",
      (mod) => {
        const { projectRoot, platformProjectRoot } = mod.modRequest;
        const drawables = join(platformProjectRoot, "app/src/main/res/drawable");
        mkdirSync(drawables, { recursive: true });
        const picture = "notification_icon.xml";
        copyFileSync(join(projectRoot, "assets", picture), join(drawables, picture));
        return mod;
      },
    ],
  );
