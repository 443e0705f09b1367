import { useEffect, useRef, useState } from "react";
import { Image, type ImageStyle, type StyleProp, View } from "react-native";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { useCachedMediaUri } from "./cachedMediaUri";

type Props = {
  /** The remote address. */
  uri: string | null | undefined;
  /** The box: size and corners. It keeps its place until the photo arrives. */
  style?: StyleProp<ImageStyle>;
  resizeMode?: "cover" | "contain";
  testID?: string;
};

export function CachedImage({ uri, style, resizeMode = "cover", testID }: Props) {
  const shown = useDisplayUri(useCachedMediaUri(uri).uri);
  const { tries, tryLater } = useTries();
  if (!shown) return <View style={style as StyleProp<object>} testID={testID} />;
  return (
    <Image
      // A new key makes a new image, which loads the address again.
      key={tries}
      source={{ uri: shown }}
      onError={tryLater}
      resizeMode={resizeMode}
      style={style}
      testID={testID}
    />
  );
}

/**
 * The seconds before each new attempt: an image that failed to load never tries again by itself.
 */
const PAUSES = [2, 5, 15, 30, 60];

function useTries() {
  const [tries, setTries] = useState(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const tryLater = () => {
    const pause = PAUSES[tries];
    if (pause) timer.current = setTimeout(() => setTries(tries + 1), pause * 1000);
  };
  return { tries, tryLater };
}
