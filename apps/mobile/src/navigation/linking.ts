import type { DefaultMode } from "@quorvel/contract/me";
import { nativeQuorvelScheme } from "@quorvel/contract/scan";
import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  StackActions,
} from "@react-navigation/native";
import { APP_CONTOUR } from "#/base/env";
import { isLinkValueName } from "#/base/linkValues";
import { INSIDE_PREFIX, isOwnLink } from "#/base/ownLinks";
import { links } from "#/platform/system/links";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { isOnboardingStep } from "./linkPaths";
import { MODE_HOME_ROUTE } from "./modeHome";
import { type LinkTarget, resolveDeepLink } from "./resolveDeepLink";

export const navigationRef = createNavigationContainerRef();

/** False when there is no screen to go back to. */
export function goBack(): boolean {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

/** A link may depend on the user's mode, which is unknown before the sign-in. */
type LinkFor = (mode: DefaultMode | null) => string | null;

/** Follows a link within the stack on screen. Does nothing when that stack has no such route. */
export function navigateToDeepLink(link: string): void {
  follow(() => link);
}

/** A link that waits for a stack with its route, and the user for whom it waits, once known. */
let waiting: { linkFor: LinkFor; userId: string | undefined } | null = null;

/**
 * Follows a link as soon as a stack with its route is on screen: after the start, the sign-in or
 * the onboarding. A later link takes the place of a waiting one.
 */
export function openDeepLink(linkFor: LinkFor): void {
  waiting = { linkFor, userId: undefined };
  followWaiting();
}

function followWaiting(): void {
  if (!waiting) return;
  const { linkFor, userId: earlier } = waiting;
  const userId = useAuthStore.getState().user?.id ?? earlier;
  // Cleared first: following the link changes the navigation state, which calls this again.
  waiting = null;
  // Another user has signed in since, who didn't open this link.
  if (earlier !== undefined && earlier !== userId) return;
  if (!follow(linkFor)) waiting = { linkFor, userId };
}

/** Opens the links that the system passes to the application, also the one that launched it. */
export function startLinks(): () => void {
  const stops = [navigationRef.addListener("state", followWaiting), links.onLink(openOutsideLink)];
  links.getInitial().then(
    (link) => link && openOutsideLink(link),
    () => {},
  );
  return () => {
    for (const stop of stops) stop();
  };
}

const outsidePrefix = `${nativeQuorvelScheme(APP_CONTOUR)}://`;

function openOutsideLink(link: string): void {
  const inside = link.startsWith(outsidePrefix)
    ? INSIDE_PREFIX + link.slice(outsidePrefix.length)
    : link;
  if (isOwnLink(inside)) openDeepLink(() => inside);
}

/** False if the link should wait: its route may be in a stack that opens later. */
function follow(linkFor: LinkFor): boolean {
  const stack = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!stack) return false;
  const mode = useAuthStore.getState().user?.defaultMode ?? null;
  const link = linkFor(mode);
  const target = link === null ? null : resolveDeepLink(link, mode);
  if (!target || !stack.routeNames.includes(target.name)) {
    return mode !== null && stack.routeNames.includes(MODE_HOME_ROUTE[mode]);
  }
  // Nobody may skip a step of the onboarding, and the current one is on screen already.
  if (!isOnboardingStep(target.name)) show(target, stack);
  return true;
}

const homeRoutes: string[] = Object.values(MODE_HOME_ROUTE);

function show({ name, params = {} }: LinkTarget, { key, index, routes }: NavigationState): void {
  const go = (action: NavigationAction) => {
    AppDialog.depart();
    navigationRef.dispatch({ ...action, target: key });
  };
  if (homeRoutes.includes(name)) {
    go(CommonActions.navigate(name, params, { pop: true }));
    return;
  }
  const top = routes[index];
  const shown: Record<string, unknown> = { ...top?.params };
  // Ignore parameters that links never have: only the application's own screens pass those.
  const named = [...Object.keys(params), ...Object.keys(shown).filter(isLinkValueName)];
  const isShown = top?.name === name && named.every((at) => shown[at] === params[at]);
  // Another task gets a new screen, so that text typed for this task can't be sent for that one.
  if (!isShown) go(StackActions.push(name, params));
}
