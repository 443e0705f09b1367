/*
 * Shows a task screen in `Chrome` with a pinned block, a banner and a column of cards.
 * `NavigationContainer` surrounds it all, so anything inside that uses navigation hooks finds its
 * context. The handlers do nothing, so the screen stays where it is when pressed.
 */
import { NavigationContainer } from "@react-navigation/native";
import { View } from "react-native";
import { useTheme } from "../../apps/mobile/src/app/theme";
import { Button } from "../../apps/mobile/src/ui/kit/Button";
import { CardWithHeader } from "../../apps/mobile/src/ui/kit/CardWithHeader";
import { Chrome } from "../../apps/mobile/src/ui/kit/Chrome";
import { Text } from "../../apps/mobile/src/ui/kit/Text";
import { InfoBanner } from "../../apps/mobile/src/ui/notices/InfoBanner";

/**
 * Titles of cards with the same content; several are needed to make the page long enough to scroll
 * under the pinned block. They also serve as keys, so they must differ.
 */
const cards = ["Задача", "Исполнитель", "Время", "Стоимость", "Место", "Фото", "Чат"];

export function Task() {
  const { colors } = useTheme();
  return (
    <NavigationContainer>
      <Chrome
        title="Исполнитель найден"
        backLabel="Задачи"
        onBack={() => {}}
        offlineTaskId="1"
        pinned={
          <View style={{ padding: 16, backgroundColor: colors.card }}>
            <Text variant="cardTitle">Андрей П.</Text>
          </View>
        }
      >
        <InfoBanner text="Исполнитель опаздывает на 12 минут." />
        {cards.map((title) => (
          <CardWithHeader key={title} title={title}>
            <Text>Тверь, ул. Советская, 14</Text>
          </CardWithHeader>
        ))}
        <Button label="Отменить задачу" variant="ghost" onPress={() => {}} />
      </Chrome>
    </NavigationContainer>
  );
}
