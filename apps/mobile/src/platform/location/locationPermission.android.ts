import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from "expo-location";
import { Alert } from "react-native";
import type { LocationPermission, LocationRationale } from "./locationPermission.types";

type Answer = Awaited<ReturnType<typeof getForegroundPermissionsAsync>>;

/** Only an exact position shows who is near a task and who has arrived. */
const isExact = (answer: Answer) => answer.android?.accuracy === "fine";

/** The library asks for the exact and the approximate position at once, as Android 12 demands. */
async function ask(rationale?: LocationRationale): Promise<boolean> {
  const before = await getForegroundPermissionsAsync();
  if (isExact(before)) return true;
  const refusedOnce = before.status === "denied" && before.canAskAgain;
  if (rationale && refusedOnce && !(await explain(rationale))) return false;
  return isExact(await requestForegroundPermissionsAsync());
}

const explain = ({ title, message, accept, decline }: LocationRationale) =>
  new Promise<boolean>((resolve) => {
    Alert.alert(
      title,
      message,
      [
        { text: decline, onPress: () => resolve(false) },
        { text: accept, onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });

const refused = () => false;

export const locationPermission: LocationPermission = {
  isGranted: () => getForegroundPermissionsAsync().then(isExact, refused),
  request: async () => ((await ask().catch(refused)) ? "granted" : "denied"),
  requestForMap: (rationale) => ask(rationale).catch(refused),
};
