import { registerRootComponent } from "expo";
import { Pressable, Text } from "react-native";

/** The smallest application of this toolchain, with which all measurements are compared. */
function Empty() {
  return (
    <Pressable accessibilityRole="button">
      <Text>Кворвел</Text>
    </Pressable>
  );
}

registerRootComponent(Empty);
