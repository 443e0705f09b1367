import type { PublicProfileResponse } from "@quorvel/contract/public-profile";
import { StyleSheet } from "react-native";
import { fill } from "#/i18n/fill";
import { formatNameWithInitial } from "#/i18n/personName";
import { counterparty } from "#/i18n/ru/counterparty";
import { formatMonthYearGenitive } from "#/i18n/schedule";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { Avatar } from "#/ui/media/Avatar";
import { space } from "#/ui/metrics";

type Props = { profile: PublicProfileResponse; onPhotoPress: (url: string) => void };

export function PersonCard({ profile, onPhotoPress }: Props) {
  const { firstName, lastNameInitial, avatarUrl, memberSince } = profile;
  const date = formatMonthYearGenitive(new Date(memberSince));
  return (
    <Card style={styles.card}>
      <Touchable
        aria-label={counterparty.avatar_open}
        disabled={avatarUrl === null}
        onPress={() => avatarUrl && onPhotoPress(avatarUrl)}
        testID="counterparty-avatar"
      >
        <Avatar name={firstName} url={avatarUrl} size={96} />
      </Touchable>
      <Text variant="title" style={styles.text}>
        {formatNameWithInitial(firstName, lastNameInitial)}
      </Text>
      <Text variant="secondary" color="textSecondary" style={styles.text}>
        {fill(counterparty.member_since, { date })}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: "center", gap: space.item },
  text: { textAlign: "center" },
});
