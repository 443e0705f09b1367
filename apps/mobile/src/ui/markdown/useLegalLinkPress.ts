import { StackActions, useNavigation } from "@react-navigation/native";
import { openLink } from "#/platform/system/openLink";
import { makeLegalLinkPress } from "./legalLinks";
import type { OnLinkPress } from "./MarkdownBlock";

/** Opens a document that another one links to on top of the screen, and web pages outside. */
export function useLegalLinkPress(): OnLinkPress {
  const navigation = useNavigation();
  const follow = makeLegalLinkPress((docType, title) =>
    navigation.dispatch(StackActions.push("PolicyDoc", { docType, title })),
  );
  return (target) => {
    if (follow(target)) openLink(target);
  };
}
