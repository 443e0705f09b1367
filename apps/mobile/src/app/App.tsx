import { Pressable, Text } from "react-native";

export function App() {
  return (
    <Pressable accessibilityRole="button">
      <Text>Кворвел</Text>
    </Pressable>
  );
}
