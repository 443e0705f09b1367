import { useNavigation } from "@react-navigation/native";
import type { ComponentType } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ScreenHeader } from "../ui/kit/ScreenHeader";
import { useGoBack } from "../ui/kit/useGoBack";

/** Holds the place of a screen that isn't built yet. */
export const standIn = (title = ""): ComponentType => StandIn.bind(null, { title });

function StandIn({ title }: { title: string }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <ScreenHeader title={title} onBack={navigation.canGoBack() ? goBack : undefined} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
