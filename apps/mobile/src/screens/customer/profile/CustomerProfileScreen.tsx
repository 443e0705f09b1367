import { useBusinessConfig, useBusinessProfile } from "#/api/business";
import { businessProfileKey, customerStatsKey, serviceActsKey } from "#/api/keys";
import { useServiceActs } from "#/api/serviceActs";
import { useCustomerStats } from "#/api/stats";
import { useSupportUnreadCount } from "#/api/support";
import { formatPaidPrice } from "#/i18n/money";
import { business_customer } from "#/i18n/ru/business_customer";
import { documents } from "#/i18n/ru/mode/customer/documents";
import { payments } from "#/i18n/ru/mode/customer/payments";
import { profile } from "#/i18n/ru/mode/customer/profile";
import { service_acts } from "#/i18n/ru/service_acts";
import type { CustomerStackParams } from "#/navigation/params";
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
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Tag } from "#/ui/kit/Tag";
import { QuorvelScanButton } from "#/ui/notices/QuorvelScanButton";
import { SupportRow } from "#/ui/notices/SupportRow";
import { zoneBadge } from "./zone";

/** The customer's profile: name, account status, and links to payments and papers. */
export function CustomerProfileScreen() {
  const { navigate } = useStack<CustomerStackParams>();
  const hasAnswers = (useSupportUnreadCount().data?.count ?? 0) > 0;
  useFreshRecord();
  return (
    <InnerScreen
      title={profile.title}
      trailing={<QuorvelScanButton onPress={() => navigate("QuorvelScan")} />}
    >
      <WithUser>
        {(user) => (
          <ScreenScroll>
            <StoreDemoBanner />
            <DemoEnvBanner />
            <ProfileHead
              user={user}
              badges={<Tag text={profile.role_customer} tone="brand" />}
              testID="cust-profile-avatar"
            />
            <Rows>
              <StatusRow
                badge={zoneBadge(user.riskZone)}
                onPress={() => navigate("ProfileStatus")}
                testID="cust-profile-status"
              />
              {hasAnswers && <SupportRow testID="cust-profile-support" />}
            </Rows>
            <Statistics />
            <MoneyAndPapers />
            <CommonWays testPrefix="cust-profile" hasAnswers={hasAnswers} />
          </ScreenScroll>
        )}
      </WithUser>
    </InnerScreen>
  );
}

function Statistics() {
  const { data: stats, isError } = useCustomerStats();
  useOutdatedOnFocus(customerStatsKey);
  return (
    <StatsCard
      emptyText={stats?.tasksCreated === 0 && profile.stats_empty}
      figures={[
        { value: stats?.tasksCreated, label: profile.stats_created },
        { value: stats?.completedCount, label: profile.stats_completed },
        {
          value: stats ? formatPaidPrice(stats.totalSpentKop) : "— ₽",
          label: profile.stats_spent,
        },
      ]}
      byCategory={stats?.byCategory ?? (isError ? [] : undefined)}
    />
  );
}

function MoneyAndPapers() {
  const { navigate } = useStack<CustomerStackParams>();
  const config = useBusinessConfig();
  // The row is shown until the answer says otherwise, so that the rows below don't move.
  const isBusinessOpen = config.data?.enabled ?? config.isPending;
  const business = useBusinessProfile().data?.business;
  const acts = useServiceActs(undefined, 1, { role: "customer" }).data?.acts ?? [];
  useOutdatedOnFocus(businessProfileKey, serviceActsKey);
  return (
    <Rows>
      {(isBusinessOpen || business) && (
        <Row
          icon="building-2"
          title={
            business?.status === "approved"
              ? business_customer.profile_title
              : business_customer.title
          }
          onPress={() => navigate("CustomerBusiness")}
          testID="cust-profile-business"
        />
      )}
      <Row
        icon="wallet"
        title={payments.title}
        onPress={() => navigate("Payments")}
        testID="cust-profile-payments"
      />
      <Row
        icon="receipt-text"
        title={documents.entry_btn}
        onPress={() => navigate("CustomerDocuments")}
        testID="cust-profile-documents"
      />
      {(business || acts.length > 0) && (
        <Row
          icon="file-text"
          title={service_acts.title}
          onPress={() => navigate("ServiceActs")}
          testID="cust-profile-service-acts"
        />
      )}
      <Row
        icon="credit-card"
        title={profile.cards_btn}
        onPress={() => navigate("CustCards")}
        testID="cust-profile-cards"
      />
    </Rows>
  );
}
