import { registerRootComponent } from "expo";
import { Pressable, Text } from "react-native";

/** The least that this toolchain can show: what every measurement of the application is held against. */
function Empty() {
  return (
    <Pressable accessibilityRole="button">
      <Text>Кворвел</Text>
    </Pressable>
  );
}

registerRootComponent(Empty);
