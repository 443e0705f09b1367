/*
 * Starts an application that draws one page of the kit at a time for the browser tests. The hash
 * of the address picks a component from a table, and the theme's surface colour fills the window
 * behind it. An empty or unknown hash lists the known names instead.
 */
import { registerRootComponent } from "expo";
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { windowMetrics } from "#/platform/window/windowMetrics";
import { Text } from "#/ui/kit/Text";
import { useTheme } from "#/ui/theme";
import { Account } from "./Account";
import { Camera } from "./Camera";
import { Cards } from "./Cards";
import { Choices } from "./Choices";
import { Controls } from "./Controls";
import { Device } from "./Device";
import { Dialogs } from "./Dialogs";
import { Fields } from "./Fields";
import { Heads } from "./Heads";
import { Icons } from "./Icons";
import { mapPages } from "./Maps";
import { Notices } from "./Notices";
import { Photos } from "./Photos";
import { Profile } from "./Profile";
import { RowsPage } from "./Rows";
import { Sheets } from "./Sheets";
import { States } from "./States";
import { Type } from "./Type";

/**
 * The keys are the names that the tests pass to open, so renaming one breaks its tests. mapPages
 * is spread last and would win over an equal key above.
 */
const pages: Record<string, () => ReactNode> = {
  type: Type,
  controls: Controls,
  choices: Choices,
  fields: Fields,
  cards: Cards,
  rows: RowsPage,
  heads: Heads,
  profile: Profile,
  icons: Icons,
  sheets: Sheets,
  notices: Notices,
  states: States,
  account: Account,
  dialogs: Dialogs,
  photos: Photos,
  camera: Camera,
  device: Device,
  ...mapPages,
};

/** Shows one page of the kit, named by the address: `#fields`. */
function KitPage() {
  const { colors } = useTheme();
  // Read once, at the first render. A later change of the hash does not switch the page; that
  // takes a full load.
  const [name] = useState(() => location.hash.slice(1));
  // Undefined for a name outside the table, although the Record type does not say so; the check
  // below depends on it.
  const Page = pages[name];
  return (
    <SafeAreaProvider initialMetrics={windowMetrics}>
      <View style={[styles.whole, { backgroundColor: colors.surface }]}>
        {Page ? <Page /> : <Text>{Object.keys(pages).join(" ")}</Text>}
      </View>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });

registerRootComponent(KitPage);
