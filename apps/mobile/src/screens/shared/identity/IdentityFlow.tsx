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

/** Where a check goes on once its photos are sent: a customer's is a part of connecting a business. */
export const useAfterCheck = () =>
  useCurrentMode() === "customer" ? "CustomerBusiness" : "IdentStatus";

/**
 * Around the screens that take photos. They are for whoever gave the consent at the start, which a
 * link passes by, and only until the photos are sent, be it by a request whose answer was lost.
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

/** The way back leads home. A business that was being connected is as it was left. */
function ended(stack: Stack, name: string) {
  const earlier = stack.routes.find((route) => route.name === name);
  return withRoutes(stack, [...stack.routes.slice(0, 1), earlier ?? { name }]);
}

const flow = ["IdentIntro", "IdentPassport", "IdentSelfie"];

function begun(stack: Stack) {
  const others = stack.routes.filter(({ name }) => !flow.includes(name));
  return withRoutes(stack, [...others, { name: "IdentIntro" }]);
}
