import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { Card } from "#/ui/kit/Card";
import { IconDisc } from "#/ui/kit/IconDisc";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { Sketch } from "./Sketch";

const texts = identity.intro;

/** The steps of the check, each with a drawing. */
export const WhatIsAsked = ({ isCustomer }: { isCustomer: boolean }) => (
  <Card style={styles.card}>
    <Step text={texts.step1}>
      <Photo of="passport" />
      <Photo of="registration" />
    </Step>
    <Step text={isCustomer ? texts.customer_step2 : texts.step2}>
      <Photo of="selfie" />
      {!isCustomer && <Photo of="portrait" />}
    </Step>
    <Step text={texts.step3}>
      <IconDisc icon="clock" size={48} />
    </Step>
  </Card>
);

function Step({ text, children }: { text: string; children: ReactNode }) {
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.step}>
      <View style={styles.pictures}>{children}</View>
      <Text style={[styles.text, { flexBasis: 150 * fontScale }]}>{text}</Text>
    </View>
  );
}

function Photo({ of }: Parameters<typeof Sketch>[0]) {
  const { colors } = useTheme();
  return (
    <View style={[styles.photo, { backgroundColor: colors.brandLight }]}>
      <Sketch of={of} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.block },
  step: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.block,
    rowGap: space.item,
  },
  pictures: { flexDirection: "row", gap: space.line, width: 126 },
  photo: { width: 60, height: 75, borderRadius: radius.badge, overflow: "hidden" },
  // The text is beside the pictures, or below them where a word would have to break.
  text: { flexGrow: 1, flexShrink: 1 },
});
