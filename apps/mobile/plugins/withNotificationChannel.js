const { AndroidConfig, withAndroidManifest, withMainApplication } = require("expo/config-plugins");

const { CodeMod, Manifest } = AndroidConfig;
const id = "events";

/**
 * Adds a notification channel. Firebase's default one is called "Miscellaneous" and shows nothing
 * over other applications. The channel must exist before the first notification arrives.
 * @type {import("expo/config-plugins").ConfigPlugin}
 */
module.exports = (config) =>
  withMainApplication(
    withAndroidManifest(config, (mod) => {
      mod.modResults = Manifest.ensureToolsAvailable(mod.modResults);
      const application = Manifest.getMainApplicationOrThrow(mod.modResults);
      const name = "com.google.firebase.messaging.default_notification_channel_id";
      Manifest.addMetaDataItemToMainApplication(application, name, id);
      // The messaging library declares an empty entry, which ours has to replace.
      const entry = application["meta-data"]?.find(({ $ }) => $["android:name"] === name);
      if (entry) Object.assign(entry.$, { "tools:replace": "android:value" });
      return mod;
    }),
    (mod) => {
      mod.modResults.contents = CodeMod.appendContentsInsideDeclarationBlock(
        mod.modResults.contents,
        "override fun onCreate",
        `  getSystemService(android.app.NotificationManager::class.java)?.createNotificationChannel(
      android.app.NotificationChannel(
        "${id}", "Уведомления", android.app.NotificationManager.IMPORTANCE_HIGH
      )
    )
  `,
      );
      return mod;
    },
  );
