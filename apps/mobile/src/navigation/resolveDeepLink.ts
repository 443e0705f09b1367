import type { DefaultMode } from "@quorvel/contract/me";
import { isLinkValueName, type LinkValueName, linkValue } from "#/base/linkValues";
import { ownPrefixes } from "#/base/ownLinks";
import { routePaths, tabPaths } from "./linkPaths";
import type { AppParams } from "./params";

type RouteName = keyof AppParams;
export type LinkTarget = { name: RouteName; params?: Record<string, string> };

const routes = Object.entries<RouteName>(routePaths);
const tabs: Partial<Record<string, string>> = tabPaths;
const tabNames = new Set<string>(Object.values(tabPaths));

const identityRoutes: RouteName[] = ["IdentIntro", "IdentPassport", "IdentSelfie", "IdentStatus"];

/** The screen that a link opens for a user of this mode; null when there is none. */
export function resolveDeepLink(link: string, mode: DefaultMode | null): LinkTarget | null {
  const prefix = ownPrefixes.find((start) => link.startsWith(start));
  if (prefix === undefined) return null;
  const [address = ""] = link.slice(prefix.length).split("#", 1);
  const [path = "", query = ""] = address.split("?", 2);
  const bare = path.replace(/\/$/, "");

  const tab = Object.hasOwn(tabs, bare) ? tabs[bare] : undefined;
  if (tab) return { name: "Tabs", params: { screen: tab } };
  for (const [pattern, name] of routes) {
    const inPath = match(pattern, bare);
    if (!inPath) continue;
    const inQuery = readQuery(query);
    return inQuery && inMode({ name, params: { ...inQuery, ...inPath } }, mode);
  }
  return null;
}

/** Some screens are elsewhere in some modes. */
function inMode(target: LinkTarget, mode: DefaultMode | null): LinkTarget {
  if (mode === "performer") {
    return tabNames.has(target.name) ? { name: "Tabs", params: { screen: target.name } } : target;
  }
  // Customers prove their identity on the screen of their business.
  return identityRoutes.includes(target.name) ? { name: "CustomerBusiness" } : target;
}

function match(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split("/");
  const given = path.split("/");
  if (wanted.length !== given.length) return null;
  const params: Record<string, string> = {};
  for (const [at, segment] of wanted.entries()) {
    if (!segment.startsWith(":")) {
      if (segment !== given[at]) return null;
      continue;
    }
    const name = segment.slice(1) as LinkValueName;
    // Valid values contain nothing that needs encoding, so the text isn't decoded before its check.
    const value = linkValue(name, given[at]);
    if (value === undefined) return null;
    params[name] = value;
  }
  return params;
}

/**
 * Parameters that only the application's own screens may pass, as they decide which texts show and
 * which number signs in. A link may come from a stranger, so they are ignored there.
 */
const OWN_WORDS = ["phone", "title", "acceptable", "submitDeadlineAt"];

/** The parameters after the "?". Null when a known one is malformed. */
function readQuery(query: string): Record<string, string> | null {
  const params = new Map<string, string>();
  for (const [name, text] of new URLSearchParams(query)) {
    if (OWN_WORDS.includes(name)) continue;
    const value = isLinkValueName(name) ? linkValue(name, text) : text;
    if (value === undefined) return null;
    params.set(name, value);
  }
  return Object.fromEntries(params);
}
