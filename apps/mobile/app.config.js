const { checkSettings } = require("./buildSettings");
const { version } = require("./package.json");

const { production } = checkSettings(process.env);
const id = production ? "ru.quorvel.app" : "ru.quorvel.demo";

/** The web front end; both builds open its links. */
const webHost = "quorvel.example";

/**
 * What the paths of its links begin with. Android leaves its other pages to the browser, also when the
 * application itself opens one.
 */
const linkPaths =
  "auth business-profile cards chat home identity legal map notifications observer onboard perf " +
  "profile scan service-acts settings staff-notifications support tasks";

/** Applications that screens look for before they open them. */
const neighbours = {
  packages: [
    "com.gnivts.selfemployed",
    "ru.sberbankmobile",
    "com.idamob.tinkoff.android",
    "ru.alfabank.mobile.android",
    "ru.vtb24.mobileandroid.new",
  ],
  schemes: ["yandexmaps", "yandexnavi"],
};

/** Firebase's files belong to whoever ships the application. Without them there is no push. */
const { GOOGLE_SERVICES_JSON, GOOGLE_SERVICES_PLIST } = process.env;
const firebase =
  GOOGLE_SERVICES_JSON || GOOGLE_SERVICES_PLIST ? ["@react-native-firebase/app"] : [];

const location = "Кворвел показывает задачи рядом с вами и отмечает ваш путь на время задачи.";

/** @type {import("expo/config").ExpoConfig} */
module.exports = {
  name: production ? "Кворвел" : "Кворвел DEMO",
  slug: "quorvel",
  version,
  scheme: production ? "quorvel" : "quorvel-demo",
  icon: "./assets/icon.png",
  orientation: "default",
  userInterfaceStyle: "automatic",
  platforms: ["android", "ios", "web"],
  experiments: { reactCompiler: true },
  web: { bundler: "metro", output: "single" },

  android: {
    package: id,
    adaptiveIcon: {
      foregroundImage: "./assets/icon-foreground.png",
      backgroundColor: "#1B5E3B",
    },
    googleServicesFile: GOOGLE_SERVICES_JSON,
    // What the application keeps belongs to this phone's session and its keys.
    allowBackup: false,
    blockedPermissions: ["android.permission.SYSTEM_ALERT_WINDOW"],
    permissions: [
      "ACCESS_FINE_LOCATION",
      "ACCESS_COARSE_LOCATION",
      "FOREGROUND_SERVICE",
      "FOREGROUND_SERVICE_LOCATION",
      "CAMERA",
      "RECORD_AUDIO",
      "POST_NOTIFICATIONS",
      "VIBRATE",
      "ACCESS_NETWORK_STATE",
      "RECEIVE_BOOT_COMPLETED",
    ].map((name) => `android.permission.${name}`),
    intentFilters: [
      {
        action: "VIEW",
        autoVerify: true,
        data: [
          { scheme: "https", host: webHost },
          ...linkPaths.split(" ").map((path) => ({ pathPrefix: `/${path}` })),
        ],
        category: ["BROWSABLE", "DEFAULT"],
      },
    ],
  },

  ios: {
    bundleIdentifier: id,
    googleServicesFile: GOOGLE_SERVICES_PLIST,
    associatedDomains: [`applinks:${webHost}`],
    // Xcode turns it into "production" for the store.
    entitlements: GOOGLE_SERVICES_PLIST ? { "aps-environment": "development" } : {},
    infoPlist: {
      CFBundleDevelopmentRegion: "ru",
      // Or the bars keep the system's scheme, whatever a screen asks for.
      UIViewControllerBasedStatusBarAppearance: true,
      NSCameraUsageDescription: "Камера нужна, чтобы снимать документы, отчёты и QR-коды.",
      NSMicrophoneUsageDescription: "Микрофон нужен, чтобы записывать голосовые сообщения.",
      NSPhotoLibraryUsageDescription: "Доступ к фото нужен, чтобы прикладывать их к задачам.",
      LSApplicationQueriesSchemes: ["moynalog", ...neighbours.schemes],
      UIBackgroundModes: ["fetch", "remote-notification"],
      BGTaskSchedulerPermittedIdentifiers: ["com.transistorsoft.fetch"],
    },
  },

  plugins: [
    ["./plugins/withAndroidManifestParts", neighbours],
    "./plugins/withPlainLaunch",
    "./plugins/withNotificationIcon",
    "./plugins/withNotificationChannel",
    [
      "expo-location",
      {
        locationWhenInUsePermission: location,
        // Nobody is ever asked for the rest, but the maps and this library could, so the App Store
        // wants a reason.
        locationAlwaysPermission: location,
        locationAlwaysAndWhenInUsePermission: location,
        motionUsagePermission: "Движение телефона помогает точнее показать вас на карте.",
      },
    ],
    ["expo-screen-orientation", { initialOrientation: "PORTRAIT_UP" }],
    [
      "expo-build-properties",
      {
        android: { minSdkVersion: 26, usesCleartextTraffic: !production },
        // Firebase's pods refuse to be installed otherwise.
        ios: { useFrameworks: "dynamic" },
      },
    ],
    ...firebase,
  ],
};
