import { Image, type ImageStyle, type StyleProp, View } from "react-native";
import { useDisplayUri } from "../../platform/storage/displayUri";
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
  if (!shown) return <View style={style as StyleProp<object>} testID={testID} />;
  return <Image source={{ uri: shown }} resizeMode={resizeMode} style={style} testID={testID} />;
}
