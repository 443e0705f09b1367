import { RefreshControl, type RefreshControlProps } from "react-native";
import { useTheme } from "../../app/theme";

/** For the `refreshControl` of what scrolls. */
export function PullToRefresh(props: RefreshControlProps) {
  const { colors } = useTheme();
  return (
    <RefreshControl
      // A scrolling view hands its content over as children.
      {...props}
      tintColor={colors.brandPrimary}
      colors={[colors.brandPrimary]}
      progressBackgroundColor={colors.card}
    />
  );
}
