import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { about } from "#/i18n/ru/about";
import { legal } from "#/i18n/ru/legal";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { onOpenAbout: () => void; onOpenOffer: () => void; testID: string };

/** The links of most legal sheets: to the page about the platform, and to the customer's offer. */
export const LegalSheetLinks = ({ onOpenAbout, onOpenOffer, testID }: Props) => (
  <SheetFooter>
    <AboutLink onPress={onOpenAbout} testID={`${testID}-about`} />
    <OfferLink onPress={onOpenOffer} testID={`${testID}-offer`} />
  </SheetFooter>
);

export function SheetFooter({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  return <View style={[styles.footer, { borderTopColor: colors.border }]}>{children}</View>;
}

type LinkProps = { onPress: () => void; testID: string };

export const AboutLink = (props: LinkProps) => <SheetLink {...props} label={about.cta_label} />;
export const OfferLink = (props: LinkProps) => <SheetLink {...props} label={legal.terms_link} />;

export const SheetLink = ({ label, ...rest }: LinkProps & { label: string }) => (
  <Touchable {...rest} role="link" style={styles.link}>
    <Text variant="secondaryStrong" color="brandPrimary">
      {label}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  footer: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "space-between",
    columnGap: space.block,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  link: { minHeight: size.control, justifyContent: "center" },
});
