const { checkSettings } = require("./buildSettings");
const { version } = require("./package.json");

const { production } = checkSettings(process.env);
const id = production ? "ru.quorvel.app" : "ru.quorvel.demo";

/** The address of the website. The production and the demo build both open its links. */
const webHost = "quorvel.example";

/**
 * The first path segments of the website's links that the application opens. Android opens the
 * site's other pages in the browser, also when the application itself links to them.
 */
const linkPaths =
  "auth business-profile cards chat home identity legal map notifications observer onboard perf " +
  "profile scan service-acts settings staff-notifications support tasks";

/** Other applications that our screens open, if they are installed. */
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

/** Whoever builds the application brings their own Firebase files. Without them, push is off. */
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
    // The stored data can't be used on another phone: the session and its keys stay on this one.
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
    // Xcode changes this to "production" in builds for the App Store.
    entitlements: GOOGLE_SERVICES_PLIST ? { "aps-environment": "development" } : {},
    infoPlist: {
      CFBundleDevelopmentRegion: "ru",
      // Without this, screens can't set the status bar's colours.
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
        // The application never asks for these permissions. The maps and this library contain code
        // that could, so the App Store demands a reason.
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
        // Firebase's pods can't be installed without this.
        ios: { useFrameworks: "dynamic" },
      },
    ],
    ...firebase,
  ],
};
