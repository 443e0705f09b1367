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

/** The screen that a link names, for a user of this mode; null when it names none. */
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

/** Some screens have another place in some modes. */
function inMode(target: LinkTarget, mode: DefaultMode | null): LinkTarget {
  if (mode === "performer") {
    return tabNames.has(target.name) ? { name: "Tabs", params: { screen: target.name } } : target;
  }
  // Customers prove who they are together with their business.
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
    // Good values have nothing to encode, so an encoded one fails its check.
    const value = linkValue(name, given[at]);
    if (value === undefined) return null;
    params[name] = value;
  }
  return params;
}

/**
 * Said by the application alone: whose number signs in, what a legal document is called and whether
 * it can be accepted, when a selfie is due. In a link they are a stranger's words under our name.
 */
const OWN_WORDS = ["phone", "title", "acceptable", "submitDeadlineAt"];

/** What stands behind the "?" are further parameters. Null when a known one is malformed. */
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
