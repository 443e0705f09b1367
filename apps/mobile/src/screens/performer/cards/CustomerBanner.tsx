import type { TaskCustomerSummary } from "@quorvel/contract/task-view";
import { formatNameWithInitial } from "#/i18n/personName";
import { PersonBanner } from "#/screens/shared/task/PersonBanner";
import { CustomerStats } from "./CustomerStats";

type Props = { customer: TaskCustomerSummary; onPress?: () => void };

/** Who the task is for. */
export const CustomerBanner = ({ customer, onPress }: Props) => (
  <PersonBanner
    name={formatNameWithInitial(customer.firstName, customer.lastNameInitial)}
    avatarUrl={customer.avatarUrl}
    onPress={onPress}
    testID="customer-banner-open"
  >
    <CustomerStats customer={customer} variant="label" color="textSecondary" />
  </PersonBanner>
);
