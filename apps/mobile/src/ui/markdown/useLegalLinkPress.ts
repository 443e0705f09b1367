import { StackActions, useNavigation } from "@react-navigation/native";
import { openLink } from "#/platform/system/openLink";
import { makeLegalLinkPress } from "./legalLinks";
import type { OnLinkPress } from "./MarkdownBlock";

/**
 * Follows a link in a legal document: other documents open on top of the screen, web pages in the
 * browser.
 */
export function useLegalLinkPress(): OnLinkPress {
  const navigation = useNavigation();
  const follow = makeLegalLinkPress((docType, title) =>
    navigation.dispatch(StackActions.push("PolicyDoc", { docType, title })),
  );
  return (target) => {
    if (follow(target)) openLink(target);
  };
}
