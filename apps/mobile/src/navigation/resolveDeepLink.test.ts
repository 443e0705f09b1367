import { createRequire } from "node:module";
import type { DefaultMode } from "@quorvel/contract/me";
import { expect, it, vi } from "vitest";
import { ENV } from "#/base/env";
import { routePaths, tabPaths } from "./linkPaths";
import { resolveDeepLink } from "./resolveDeepLink";

const id = "0B0D5E0A-1111-4222-8333-444455556666";
const samples = {
  taskId: id,
  payoutId: id,
  ticketId: id,
  docType: "rules",
  subcategoryId: "CARGO_KMU",
  kind: "osago",
};

/** The target as one text: "PolicyDoc docType=rules version=1.0". */
function resolve(link: string, mode: DefaultMode | null): string | null {
  const target = resolveDeepLink(link, mode);
  if (!target) return null;
  const params = Object.entries(target.params ?? {}).map((pair) => pair.join("="));
  return [target.name, ...params].join(" ");
}

it("leads every path to its own route, with the values in the path as parameters", () => {
  for (const [path, route] of Object.entries({ ...routePaths, ...tabPaths })) {
    const params: Record<string, string> = {};
    const filled = path.replace(/:(\w+)/g, (_, name: keyof typeof samples) => {
      params[name] = samples[name];
      return samples[name];
    });
    const target = resolveDeepLink(`quorvel://${filled}`, "performer");
    const isTab = Object.values<string>(tabPaths).includes(route);
    expect(target, path).toEqual(
      isTab ? { name: "Tabs", params: { screen: route } } : { name: route, params },
    );
  }
});

it.each([
  ["scan", "QuorvelScan", "QuorvelScan", "QuorvelScan"],
  ["staff-notifications/", "StaffNotifications", "StaffNotifications", "StaffNotifications"],
  ["notifications", "Notifications", "Tabs screen=Notifications", "Notifications"],
  ["identity/status", "CustomerBusiness", "IdentStatus", "CustomerBusiness"],
  ["perf/identity/passport", "CustomerBusiness", "IdentPassport", "CustomerBusiness"],
])("gives each mode its own screen for %s", (path, ...expected) => {
  const modes = ["customer", "performer", "observer"] as const;
  expect(modes.map((mode) => resolve(`quorvel://${path}`, mode))).toEqual(expected);
});

it.each([
  [`tasks/${id}/waiting/#top`, `CustWaiting taskId=${id}`],
  ["legal/rules?version=2.1-beta", "PolicyDoc version=2.1-beta docType=rules"],
  [`service-acts?taskId=${id}`, `ServiceActs taskId=${id}`],
  ["support/new?source=task&relatedTaskId=7", "SupportCreate source=task relatedTaskId=7"],
  // A link from outside can't fill in a phone number or show its own text on our screens.
  ["auth/otp?phone=%2B79001234567", "Otp"],
  ["legal/rules?title=Приз&acceptable=1", "PolicyDoc docType=rules"],
  // The path wins over the query.
  ["legal/rules?docType=pdn_policy", "PolicyDoc docType=rules"],
])("reads %s", (path, target) => {
  expect(resolve(`quorvel://${path}`, "customer")).toBe(target);
  expect(resolve(`${ENV.webOrigin}/${path}`, "customer")).toBe(target);
});

it.each([
  "quorvel://",
  "quorvel://nowhere",
  "quorvel://constructor",
  "QUORVEL://home",
  "quorvel-demo://home",
  "http://quorvel.example/home",
  "https://quorvel.example.evil.ru/home",
  "quorvel://legal/rules?version=..",
  "quorvel://legal/rules?version=%2e%2e",
  "quorvel://legal/rules?version=",
  `quorvel://legal/rules?version=${"1".repeat(21)}`,
  "quorvel://legal/secret_rules",
  "quorvel://perf/documents/CARGO_BIKE/osago",
  "quorvel://perf/documents/CARGO_KMU/passport",
  "quorvel://perf/cargo-admission/LOADERS",
  "quorvel://tasks//waiting",
  "quorvel://tasks/../waiting",
  `quorvel://tasks/${id}%2F..%2Fwaiting`,
  `quorvel://tasks%2F${id}/waiting`,
  "quorvel://tasks/%E0%A4%A/waiting",
])("refuses %s", (link) => expect(resolveDeepLink(link, "performer")).toBeNull());

it("Android passes on the site's links that have a screen, and no other pages", () => {
  vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", "https://api.example.ru/api/v1");
  const { android, ios } = createRequire(import.meta.url)("../../app.config.js");
  const { host } = new URL(ENV.webOrigin);
  const [site, ...paths] = android.intentFilters[0].data;
  expect(site).toEqual({ scheme: "https", host });
  expect(ios.associatedDomains).toEqual([`applinks:${host}`]);

  const isHandedOver = (path: string) =>
    paths.some(({ pathPrefix }: { pathPrefix: string }) => `/${path}`.startsWith(pathPrefix));
  expect(Object.keys({ ...routePaths, ...tabPaths }).filter((path) => !isHandedOver(path))).toEqual(
    [],
  );
  expect(["", "business/poa"].filter(isHandedOver)).toEqual([]);
});
