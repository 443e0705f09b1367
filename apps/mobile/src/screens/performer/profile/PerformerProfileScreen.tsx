import type { MeResponse } from "@quorvel/contract/me";
import { useIdentityStatus, useVerifiedTime } from "#/api/identity";
import { identityStatusKey, performerStatsKey, performerWorkModeKey } from "#/api/keys";
import { usePerformerWorkMode } from "#/api/performer";
import { usePerformerStats } from "#/api/stats";
import { useSupportUnreadCount } from "#/api/support";
import { formatPaidPrice } from "#/i18n/money";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { CommonWays } from "#/screens/shared/profile/CommonWays";
import { ProfileHead } from "#/screens/shared/profile/ProfileHead";
import { StatsCard } from "#/screens/shared/profile/StatsCard";
import { StatusRow } from "#/screens/shared/profile/StatusRow";
import { useFreshRecord } from "#/screens/shared/profile/useFreshRecord";
import { WithUser } from "#/screens/shared/profile/WithUser";
import { DemoEnvBanner } from "#/ui/demo/DemoEnvBanner";
import { StoreDemoBanner } from "#/ui/demo/StoreDemoBanner";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { QuorvelScanButton } from "#/ui/notices/QuorvelScanButton";
import { SupportRow } from "#/ui/notices/SupportRow";
import { TabScreen } from "../TabScreen";
import { effectiveWorkMode, isEntrepreneur } from "../workMode";
import { ChecksSection } from "./ChecksSection";
import { PerformerWorkModeCard } from "./PerformerWorkModeCard";
import { ProfileBadges } from "./ProfileBadges";
import { SearchRadiusSection } from "./SearchRadiusSection";
import { useChecks } from "./useChecks";
import { useDecisionNews } from "./useDecisionNews";
import { useIdentityWay } from "./useIdentityWay";
import { useSinceArrival } from "./useSinceArrival";
import { WorkWays } from "./WorkWays";
import { workModeNotes } from "./workModeNotes";
import { zoneBadge } from "./zone";

/** Who the performer is, how they work, and links to everything about their account. */
export function PerformerProfileScreen() {
  const { navigate } = useStack<PerformerStackParams>();
  useVerifiedTime(useIdentityStatus());
  useOutdatedOnFocus(identityStatusKey);
  useOutdatedOnFocus(performerWorkModeKey);
  useFreshRecord();
  return (
    <TabScreen
      title={texts.title}
      trailing={<QuorvelScanButton onPress={() => navigate("QuorvelScan")} />}
    >
      <WithUser>{(user) => <Profile user={user} />}</WithUser>
    </TabScreen>
  );
}

function Profile({ user }: { user: MeResponse }) {
  const { navigate } = useStack<PerformerStackParams>();
  const state = usePerformerWorkMode().data;
  const mode = effectiveWorkMode(state);
  // The tab's red dot announces these two, so they stand at the top.
  const isDecisionNew = useDecisionNews();
  const identity = useIdentityWay(user);
  const hasAnswers = (useSupportUnreadCount().data?.count ?? 0) > 0;
  // Missing checks and an open question about taxes keep performers from work: they move up, too.
  const isMissing = useSinceArrival(useChecks(user).isMissing);
  const isAsked = useSinceArrival(state && workModeNotes(state).isOpen);
  const checks = <ChecksSection user={user} isDecisionNew={isDecisionNew} />;
  const workMode = (
    <PerformerWorkModeCard
      onBecomeIpNpd={() => navigate("PerformerBecomeIpNpd")}
      onCheckAgain={() =>
        navigate(isEntrepreneur(mode) ? "PerformerIpStatus" : "PerformerSelfEmployed")
      }
    />
  );
  return (
    <ScreenScroll>
      <StoreDemoBanner />
      <DemoEnvBanner />
      <ProfileHead
        user={user}
        badges={<ProfileBadges user={user} />}
        testID="perf-profile-avatar"
      />
      <Rows>
        <StatusRow
          badge={zoneBadge(user.riskZone)}
          onPress={() => navigate("PerformerProfileStatus")}
          testID="perf-profile-status"
        />
        {isDecisionNew && (
          <Row
            icon="id-card"
            title={identity.label}
            isNew
            onPress={identity.onPress}
            testID={identity.testID}
          />
        )}
        {hasAnswers && <SupportRow testID="perf-profile-support" />}
      </Rows>
      {isMissing && checks}
      {isAsked && workMode}
      <Statistics />
      <Rows>
        <HomeRow user={user} />
        <SearchRadiusSection />
      </Rows>
      {!isAsked && workMode}
      {!isMissing && checks}
      <WorkWays />
      <CommonWays testPrefix="perf-profile" hasAnswers={hasAnswers} />
    </ScreenScroll>
  );
}

function Statistics() {
  const { data: stats, isError } = usePerformerStats();
  useOutdatedOnFocus(performerStatsKey);
  const isEmpty = stats?.completedCount === 0 && stats.cancelledCount === 0;
  return (
    <StatsCard
      emptyText={isEmpty && texts.stats_empty}
      figures={[
        { value: stats?.completedCount, label: texts.stats_completed },
        {
          value: stats ? formatPaidPrice(stats.paidOutKop) : "— ₽",
          label: texts.stats_paid_out,
          color: "payoutText",
        },
        { value: stats?.cancelledCount, label: texts.stats_cancelled },
      ]}
      byCategory={stats?.byCategory ?? (isError ? [] : undefined)}
    />
  );
}

/** The user's record may say that a home point is set without saying where it is. */
function HomeRow({ user: { homeLocation, homeLocationSet } }: { user: MeResponse }) {
  const { navigate } = useStack<PerformerStackParams>();
  const isSet = homeLocation === undefined ? homeLocationSet : homeLocation !== null;
  return (
    <Row
      icon="house"
      title={texts.home_address_label}
      hint={texts.home_address_hint}
      value={isSet ? texts.home_address_set : texts.home_address_empty}
      valueColor={isSet ? "success" : "textTertiary"}
      onPress={() => navigate("PerformerHomeLocation")}
      testID="perf-profile-home-location"
    />
  );
}
