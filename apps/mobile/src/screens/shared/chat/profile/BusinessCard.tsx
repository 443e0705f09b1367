import type { PublicProfileResponse } from "@quorvel/contract/public-profile";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { counterparty as texts } from "#/i18n/ru/counterparty";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { Hint } from "./Hint";

/** The business for which the other party acts in this task. Nothing if they act for themselves. */
export function BusinessCard({ profile }: { profile: PublicProfileResponse }) {
  const [name, ...numbers] = requisites(profile);
  if (name === undefined) return null;
  const isOrganisation = profile.businessDisclosure?.kind === "org";
  return (
    <CardWithHeader title={isOrganisation ? texts.business_org : texts.business_ip}>
      <View style={styles.body} testID="counterparty-business">
        <Text variant="bodyStrong" selectable>
          {name}
        </Text>
        {numbers.map((line) => (
          <Text key={line} selectable>
            {line}
          </Text>
        ))}
        <Hint>{texts.business_hint}</Hint>
      </View>
    </CardWithHeader>
  );
}

function requisites({ businessDisclosure, ipDisclosure }: PublicProfileResponse): string[] {
  if (businessDisclosure) {
    const { kind, name, inn, kpp, ogrn } = businessDisclosure;
    return [
      name.replace(/"([^"\r\n]+)"/g, "«$1»"),
      fill(texts.inn, { number: inn }),
      ...(kpp ? [fill(texts.kpp, { number: kpp })] : []),
      fill(kind === "org" ? texts.ogrn : texts.ogrnip, { number: ogrn }),
    ];
  }
  if (!ipDisclosure) return [];
  return [
    fill(texts.ip_name, { name: ipDisclosure.fullName }),
    fill(texts.ogrnip, { number: ipDisclosure.ogrnip }),
  ];
}

const styles = StyleSheet.create({ body: { gap: space.line } });
