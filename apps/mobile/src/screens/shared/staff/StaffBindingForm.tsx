import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { useChangeStaffBinding } from "#/api/staffNotifications";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

const CODE_LENGTH = 12;
const isComplete = (code: string) => code.replaceAll("-", "").trim().length === CODE_LENGTH;

/** Binds the account with the code that the administration console shows. */
export function StaffBindingForm({ change }: { change: ReturnType<typeof useChangeStaffBinding> }) {
  const phone = useAuthStore(({ user }) => user?.phone);
  const [code, setCode] = useState("");
  return (
    <Card style={styles.card}>
      <View style={styles.text}>
        <Text role="heading" variant="heading">
          Подключить уведомления
        </Text>
        <Text variant="secondary" color="textSecondary">
          Введите одноразовый код из профиля админки или отсканируйте QR через «Кворвел скан».
        </Text>
        {phone ? <Text variant="secondaryStrong">{`Аккаунт: ${phone}`}</Text> : null}
      </View>
      <Input
        value={code}
        onChangeText={setCode}
        accessibilityLabel="Код привязки"
        placeholder="XXXX-XXXX-XXXX"
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={CODE_LENGTH + 2}
      />
      <Text variant="label" color="textSecondary">
        Подтверждая код, вы подключаете служебные уведомления к текущему аккаунту Кворвела.
      </Text>
      <Button
        label="Подтвердить привязку"
        onPress={() => change.mutate(code, { onSuccess: () => setCode("") })}
        disabled={!isComplete(code)}
        loading={change.isPending}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.block },
  text: { gap: space.line },
});
