import {
  CommonActions,
  type NavigationState,
  type ParamListBase,
  useIsFocused,
  useNavigation,
} from "@react-navigation/native";
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useIdentityStatus } from "#/api/identity";
import { useCurrentMode } from "#/session/session";
import { useIdentityDraft } from "./identityDraft";
import { isSubmitted } from "./statusRules";

/** The screen after the photos are sent. A customer's check is a part of connecting a business. */
export const useAfterCheck = () =>
  useCurrentMode() === "customer" ? "CustomerBusiness" : "IdentStatus";

/**
 * Wraps the screens that take photos. It leads away a user who came by a link without giving the
 * consent first, and one whose photos are sent, even if the answer to that was lost.
 */
export function IdentityFlow({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const after = useAfterCheck();
  const isSent = isSubmitted(useIdentityStatus().data);
  const hasConsent = useIdentityDraft((draft) => draft.hasConsent);

  useEffect(() => {
    if (isSent) useIdentityDraft.getState().reset();
  }, [isSent]);

  const leave = useEffectEvent(() => {
    const stack = navigation.getState();
    if (stack)
      navigation.dispatch(CommonActions.reset(isSent ? ended(stack, after) : begun(stack)));
  });
  const isLeft = isFocused && (isSent || !hasConsent);
  useEffect(() => {
    if (isLeft) leave();
  }, [isLeft]);
  return hasConsent && !isSent ? children : null;
}

type Stack = NavigationState<ParamListBase>;

const withRoutes = (stack: Stack, routes: Omit<Stack["routes"][number], "key">[]) => ({
  ...stack,
  index: routes.length - 1,
  routes,
});

/** Leaves only the home screen below the next one. An open business form stays as it was. */
function ended(stack: Stack, name: string) {
  const earlier = stack.routes.find((route) => route.name === name);
  return withRoutes(stack, [...stack.routes.slice(0, 1), earlier ?? { name }]);
}

const flow = ["IdentIntro", "IdentPassport", "IdentSelfie"];

function begun(stack: Stack) {
  const others = stack.routes.filter(({ name }) => !flow.includes(name));
  return withRoutes(stack, [...others, { name: "IdentIntro" }]);
}
