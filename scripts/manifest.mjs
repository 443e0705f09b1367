/** Generates the Android project of each environment and checks what its manifest declares. */
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { expo } from "./bundle.mjs";
import { root, stop } from "./install.mjs";

const permissions = [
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
];
/** The shops ask for a reason for these permissions, and the application doesn't use them. */
const unused = ["ACCESS_BACKGROUND_LOCATION"];
/** Other applications, by package or by link, that the screens look for. */
const visible = {
  package: [
    "com.gnivts.selfemployed",
    "ru.sberbankmobile",
    "com.idamob.tinkoff.android",
    "ru.alfabank.mobile.android",
    "ru.vtb24.mobileandroid.new",
  ],
  scheme: ["yandexmaps", "yandexnavi"],
};
/** Each environment opens only its own links, because both builds may be on one phone. */
const contours = { production: "quorvel", staging: "quorvel-demo" };

const cache = join(root, ".cache");
mkdirSync(cache, { recursive: true });
const problems = await Promise.all(
  Object.entries(contours).map(async ([contour, scheme]) => {
    const manifest = await generateManifest(contour);
    return findProblems(manifest, scheme).map((problem) => `${contour}: ${problem}`);
  }),
);
if (problems.flat().length > 0) stop(problems.flat().join("\n"));
console.log("Both manifests declare what the application needs.");

async function generateManifest(contour) {
  // Inside the project, so that the copy finds the installed packages.
  const copy = mkdtempSync(join(cache, "manifest-"));
  try {
    const skipped = /\/(src|android|ios|node_modules|\.expo)$/;
    const mobile = join(root, "apps/mobile");
    cpSync(mobile, copy, { recursive: true, filter: (path) => !skipped.test(path) });
    await expo(["prebuild", "--platform", "android", "--no-install"], {
      cwd: copy,
      env: {
        EXPO_PUBLIC_API_BASE_URL: "https://api.example.ru/api/v1",
        EXPO_PUBLIC_APP_ENV: contour,
      },
    });
    return readFileSync(join(copy, "android/app/src/main/AndroidManifest.xml"), "utf8");
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}

/** @param {string} manifest @param {string} scheme */
function findProblems(manifest, scheme) {
  const inside = (tag) =>
    [...manifest.matchAll(new RegExp(`<${tag}[ >].*?</${tag}>`, "gs"))].map(([text]) => text);
  const queries = inside("queries").join();
  const filters = inside("intent-filter");
  const schemes = filters.flatMap((filter) =>
    [...filter.matchAll(/android:scheme="(quorvel[^"]*)"/g)].map(([, name]) => name),
  );
  const opensWeb = filters.some(
    (filter) =>
      /autoVerify="true"/.test(filter) && /scheme="https" android:host="[^"]+"/.test(filter),
  );
  const asksFor = (name) =>
    manifest.includes(`<uses-permission android:name="android.permission.${name}"/>`);
  return [
    ...permissions
      .filter((name) => !asksFor(name))
      .map((name) => `the permission ${name} is missing`),
    ...unused.filter(asksFor).map((name) => `asks for the permission ${name}`),
    ...visible.package
      .filter((name) => !queries.includes(`<package android:name="${name}"/>`))
      .map((name) => `the application ${name} is invisible`),
    ...visible.scheme
      .filter((name) => !queries.includes(`<data android:scheme="${name}"/>`))
      .map((name) => `applications that open ${name}: links are invisible`),
    ...(schemes.join() === scheme ? [] : [`opens links of "${schemes}", not of "${scheme}"`]),
    ...(opensWeb ? [] : ["doesn't open the web front end's links"]),
  ];
}
