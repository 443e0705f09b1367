import { useNavigation } from "@react-navigation/native";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ScreenHeader } from "./ScreenHeader";

type Props = {
  title: string;
  /** Goes back when absent. */
  onBack?: () => void;
  backLabel?: string;
  backTestID?: string;
  /** At the end of the header. */
  trailing?: ReactNode;
  children: ReactNode;
};

/** A screen with a way back. What it shows keeps clear of the bottom edge by itself. */
export function InnerScreen({ title, onBack, backLabel, backTestID, trailing, children }: Props) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader
        title={title}
        onBack={onBack ?? navigation.goBack}
        backLabel={backLabel}
        testID={backTestID}
        trailing={trailing}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
