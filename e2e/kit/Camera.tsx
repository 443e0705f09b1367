/*
 * Opens the camera screen in the ways the wishes below describe, and shows the last photo and the
 * number taken. A request travels in two parts: the store carries it whole, with the callback,
 * while the route's parameters repeat the overlay and the facing. The camera answers through the
 * callback, which adds the photo to the list and may ask for another.
 */
import { NavigationContainer, useNavigation } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useState } from "react";
import { Image, ScrollView } from "react-native";
import type { CameraOverlay, CommonParams } from "#/navigation/params";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { CameraCaptureScreen } from "#/screens/shared/camera/CameraCaptureScreen";
import {
  type CameraCaptureRequest,
  useCameraCaptureStore,
} from "#/screens/shared/camera/captureStore";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { Sample } from "./Sample";

/**
 * The callback is left out because it is made anew for each request.
 */
type Wish = Omit<CameraCaptureRequest, "onCapture">;

/**
 * The Record type makes the compiler demand an entry for each overlay, and each entry becomes a
 * button.
 */
const wishes: Record<CameraOverlay, Wish> = {
  passport: { overlay: "passport", facing: "back" },
  face: { overlay: "face", facing: "front" },
  selfie: { overlay: "selfie", facing: "front" },
  documentPortrait: {
    overlay: "documentPortrait",
    facing: "back",
    hint: "Впишите СТС в рамку, без бликов и обрезанных краёв. Снимите оборотную сторону. Все данные должны читаться.",
  },
  vehiclePortrait: { overlay: "vehiclePortrait", facing: "back" },
  vehicleLandscape: {
    overlay: "vehicleLandscape",
    facing: "back",
    hint: "Снимите машину целиком сбоку, чтобы были видны кабина и кузов, а также КМУ.",
  },
};

function Asking() {
  // The navigator below has no parameter list, so the one call needed is typed here.
  const navigation = useNavigation<{
    navigate: (name: "CameraCapture", params: CommonParams["CameraCapture"]) => void;
  }>();
  const [photos, setPhotos] = useState<string[]>([]);
  const shown = useDisplayUri(photos.at(-1));

  // With a second wish, the first photo's callback starts the next request. That one has no
  // successor, so the chain ends: passport, then vehicleLandscape, and the count grows by two.
  const ask = (wish: Wish, next?: Wish) => {
    const onCapture = (uri: string) => {
      // The second callback still comes from the render in which the button was pressed. Adding to
      // that render's list would drop the first photo, so the current list is taken from React.
      setPhotos((before) => [...before, uri]);
      if (next) ask(next);
    };
    // The request is stored before the move, so it is already there when the camera screen first
    // renders.
    useCameraCaptureStore.getState().setRequest({ ...wish, onCapture });
    navigation.navigate("CameraCapture", { overlay: wish.overlay, facing: wish.facing });
  };

  return (
    <ScrollView contentContainerStyle={{ padding: 20, gap: 8 }}>
      {Object.values(wishes).map((wish) => (
        <Button
          key={wish.overlay}
          label={wish.overlay}
          variant="secondary"
          onPress={() => ask(wish)}
        />
      ))}
      <Button
        label="Два снимка подряд"
        variant="ghost"
        onPress={() => ask(wishes.passport, wishes.vehicleLandscape)}
      />
      <Text>Снимков: {photos.length}</Text>
      {shown && (
        <Sample of={photos.at(-1) ?? ""}>
          <Image
            testID="photo"
            source={{ uri: shown }}
            resizeMode="contain"
            style={{ height: 300 }}
          />
        </Sample>
      )}
    </ScrollView>
  );
}

const Stack = createNativeStackNavigator();

/** Asks for a photo as the application's screens do, and shows what it got. */
export const Camera = () => (
  <NavigationContainer documentTitle={{ enabled: false }}>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Asking" component={Asking} />
      <Stack.Screen name="CameraCapture" component={CameraCaptureScreen} />
    </Stack.Navigator>
  </NavigationContainer>
);
