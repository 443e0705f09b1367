import { View } from "react-native";
import { Text } from "../kit/Text";
import { radius } from "../metrics";
import { useTheme } from "../theme";
import { CachedImage } from "./CachedImage";

type Props = { name: string; url: string | null; size: number };

/** A person's photo, or the first letter of their name. */
export function Avatar({ name, url, size }: Props) {
  const { colors, scheme } = useTheme();
  const disc = { width: size, height: size, borderRadius: radius.full };
  if (url !== null) return <CachedImage uri={url} style={disc} />;
  return (
    <View
      aria-hidden
      style={[
        disc,
        { backgroundColor: colors.brandLight, alignItems: "center", justifyContent: "center" },
      ]}
    >
      <Text
        color={scheme === "dark" ? "textPrimary" : "brandPrimary"}
        allowFontScaling={false}
        style={{ fontSize: size * 0.42, lineHeight: size * 0.56, fontWeight: "600" }}
      >
        {[...name.trim()][0]?.toUpperCase() ?? "?"}
      </Text>
    </View>
  );
}
