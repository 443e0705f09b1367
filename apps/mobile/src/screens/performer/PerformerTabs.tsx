import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { ParamListBase, TabNavigationState } from "@react-navigation/native";
import { useInfiniteQuery } from "@tanstack/react-query";
import { type ReactElement, useEffect } from "react";
import { StyleSheet, useWindowDimensions } from "react-native";
import { SafeAreaInsetsContext, useSafeAreaInsets } from "react-native-safe-area-context";
import { useUnseenIdentityDecision } from "#/api/identity";
import { useNotificationsUnread } from "#/api/notifications";
import { useSupportUnreadCount } from "#/api/support";
import { myTasksQuery } from "#/api/tasks";
import { tabs } from "#/i18n/ru/mode/performer/tabs";
import type { PerformerTabsParams } from "#/navigation/params";
import { outOfReach } from "#/platform/window/outOfReach";
import { useAuthStore } from "#/session/session";
import type { IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { typography } from "#/ui/metrics";
import { isRestrictedZone } from "#/ui/riskZone";
import { useTheme } from "#/ui/theme";
import { TabIcon } from "./TabIcon";
import { performerTabRoutes } from "./tabRoutes";

type TabName = keyof PerformerTabsParams;

const TAB_ICONS: Record<TabName, IconName> = {
  Feed: "clipboard-list",
  Shifts: "calendar-check",
  Wallet: "wallet",
  Notifications: "bell",
  Profile: "user",
};

const texts = tabs;
const titles: Record<TabName, string> = {
  Feed: texts.feed,
  Shifts: texts.shifts,
  Wallet: texts.wallet,
  Notifications: texts.events,
  Profile: texts.profile,
};

const Tab = createBottomTabNavigator<PerformerTabsParams>();

const isChosen = ({ routes, index }: TabNavigationState<ParamListBase>, key: string) =>
  routes[index]?.key === key;

export function PerformerTabs() {
  const { colors, words } = useTheme();
  const unread = useNotificationsUnread().data?.count ?? 0;
  const profile = useProfileMarks();
  useWorkUpkeep();
  const { bottom } = useSafeAreaInsets();
  // All five labels fit up to this font scale.
  const largestLabel = useWindowDimensions().width < 360 ? 1 : 1.2;
  /** Said by screen readers in place of a badge and a dot. */
  const news: Partial<Record<TabName, string | false>> = {
    Notifications: unread > 0 && `непрочитанных: ${unread}`,
    Profile: profile.showDot && "есть новое",
  };
  return (
    <Tab.Navigator
      screenLayout={AboveBar}
      screenOptions={({ route: { key, name }, navigation }) => ({
        headerShown: false,
        // With `headerShown` alone the library still prepares a header.
        header: () => null,
        title: titles[name],
        tabBarAccessibilityLabel: news[name] ? `${titles[name]}, ${news[name]}` : undefined,
        sceneStyle: [
          { backgroundColor: colors.surface },
          !isChosen(navigation.getState(), key) && outOfReach,
        ],
        tabBarLabelPosition: "below-icon",
        // Concerns the badge: its height is fixed, so larger digits would be cut off.
        tabBarAllowFontScaling: false,
        tabBarActiveTintColor: colors.brandText,
        tabBarInactiveTintColor: words.textSecondary,
        tabBarStyle: {
          height: barHeight + bottom,
          backgroundColor: colors.surface,
          borderTopColor: colors.border,
        },
        tabBarItemStyle: styles.tab,
        tabBarIconStyle: styles.iconSpace,
        tabBarLabel: ({ color, children }) => (
          <Text
            variant="small"
            numberOfLines={1}
            maxFontSizeMultiplier={largestLabel}
            style={{ color }}
          >
            {children}
          </Text>
        ),
        tabBarIcon: ({ color, focused }) => (
          <TabIcon
            name={TAB_ICONS[name]}
            color={color}
            focused={focused}
            {...(name === "Profile" && profile)}
          />
        ),
      })}
    >
      {tabNames.map((name) => (
        <Tab.Screen
          key={name}
          name={name}
          options={
            name === "Notifications" && unread > 0
              ? {
                  tabBarBadge: unread > 99 ? "99+" : unread,
                  tabBarBadgeStyle: [
                    styles.badge,
                    { color: colors.white, backgroundColor: colors.dangerGround },
                  ],
                }
              : undefined
          }
        >
          {() => performerTabRoutes[name].screen}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}

/** Deletes old drafts once the list of running tasks has been read. */
function useWorkUpkeep(): void {
  // The list is read elsewhere, ahead of a time without a network; this only watches it.
  const list = useInfiniteQuery({ ...myTasksQuery("active", "performer"), enabled: false });
  const { data, hasNextPage, isFetchedAfterMount } = list;
  useEffect(() => {
    if (!data || hasNextPage || !isFetchedAfterMount) return;
    const running = data.pages.flatMap(({ items }) => items.map(({ id }) => id));
    void import("./task/dropOldDrafts").then(
      ({ dropOldDrafts }) => dropOldDrafts(running),
      () => {},
    );
  }, [data, hasNextPage, isFetchedAfterMount]);
}

/** The tab bar leaves the room at the lower edge, so the screens above it must not add it. */
function AboveBar({ children }: { children: ReactElement }) {
  const insets = useSafeAreaInsets();
  return <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>;
}

const tabNames = Object.keys(performerTabRoutes) as TabName[];

/** The marks on the profile's icon: a dot for something new, red for a restricted user. */
function useProfileMarks() {
  const supportUnread = useSupportUnreadCount().data?.count ?? 0;
  const { unseen } = useUnseenIdentityDecision();
  const restricted = useAuthStore(({ user }) => isRestrictedZone(user?.riskZone));
  return { showDot: supportUnread > 0 || unseen, restricted };
}

const barHeight = 60;

const styles = StyleSheet.create({
  // As wide as its label plus a share of the rest: in equal tabs the longest label is cut off.
  tab: { flexBasis: "auto", paddingHorizontal: 0 },
  iconSpace: { width: 48, height: 28 },
  badge: {
    ...typography.badge,
    start: 27,
    end: "auto",
    lineHeight: 18,
  },
});
