/*
 * Shows banners, the support button and the risk zone tags outside the application, with the data
 * they might otherwise get from a server put into the query cache by hand. The cache is filled
 * when the module loads, before anything renders. A small navigator holds the samples and a plain
 * target for the support route.
 */
import { NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { QueryClientProvider } from "@tanstack/react-query";
import { APP_FEATURES_KEY, supportUnreadCountKey } from "#/api/keys";
import { queryClient } from "#/api/request/queryClient";
import type { AppParams } from "#/navigation/params";
import { DemoEnvBanner } from "#/ui/demo/DemoEnvBanner";
import { StoreDemoBanner } from "#/ui/demo/StoreDemoBanner";
import { useStackScreenOptions } from "#/ui/kit/stackScreenOptions";
import { Tag } from "#/ui/kit/Tag";
import { Text } from "#/ui/kit/Text";
import { SupportHelpButton } from "#/ui/notices/SupportHelpButton";
import { riskZoneBadge } from "#/ui/riskZone";
import { Sample, Samples } from "./Sample";

/**
 * Takes the parameters of the support route from the application's own types, and adds a route
 * that exists only here.
 */
const Stack = createNativeStackNavigator<Pick<AppParams, "SupportList"> & { Account: undefined }>();
/**
 * The keys also serve as the list of zones to show, so a new key adds a tag.
 */
const labels = { green: "В порядке", yellow: "На контроле", red: "Ограничен", blocked: "Закрыт" };

queryClient.setQueryData(APP_FEATURES_KEY, { storeDemo: true, lknpdBindingEnabled: false });
queryClient.setQueryData(supportUnreadCountKey, { count: 12 });

/** The pieces that depend on the build, the server's settings or the user's account. */
export const Account = () => (
  <QueryClientProvider client={queryClient}>
    <NavigationContainer>
      <Screens />
    </NavigationContainer>
  </QueryClientProvider>
);

/**
 * A component of its own, so that the hook for the screen options runs inside both the query
 * provider and the navigation container; in the body of Account it would run outside them.
 */
function Screens() {
  return (
    <Stack.Navigator screenOptions={useStackScreenOptions()}>
      <Stack.Screen name="Account" component={Pieces} />
      <Stack.Screen name="SupportList" component={SupportList} />
    </Stack.Navigator>
  );
}

function Pieces() {
  return (
    <Samples>
      <Sample of="StoreDemoBanner, DemoEnvBanner">
        <StoreDemoBanner />
        <DemoEnvBanner />
      </Sample>
      <Sample of="SupportHelpButton">
        <SupportHelpButton testID="help" />
      </Sample>
      <Sample of="riskZoneBadge">
        {Object.keys(labels).map((zone) => {
          const { label, color } = riskZoneBadge(zone, labels);
          return <Tag key={zone} text={label} tone={color} />;
        })}
      </Sample>
    </Samples>
  );
}

const SupportList = () => <Text>Обращения</Text>;
