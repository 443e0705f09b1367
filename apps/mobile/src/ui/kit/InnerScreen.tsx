import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ScreenHeader } from "./ScreenHeader";
import { useGoBack } from "./useGoBack";

type Props = {
  title: string;
  subtitle?: ComponentProps<typeof ScreenHeader>["subtitle"];
  /** By default the screen closes. */
  onBack?: () => void;
  backLabel?: string;
  backTestID?: string;
  /** At the end of the header. */
  trailing?: ReactNode;
  children: ReactNode;
};

/** A screen with a back button. Its content has to keep clear of the phone's lower edge itself. */
export function InnerScreen(props: Props) {
  const { title, subtitle, onBack, backLabel, backTestID, trailing, children } = props;
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader
        title={title}
        subtitle={subtitle}
        onBack={onBack ?? goBack}
        backLabel={backLabel}
        testID={backTestID}
        trailing={trailing}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
