/*
 * Shows the performer's name, picture and a line of statistics, which `statistics` puts together
 * from the rating and the completion rate.
 */
import type { TaskPerformerSummary } from "@quorvel/contract/task-view";
import { formatNameWithInitial } from "#/i18n/personName";
import { PersonBanner } from "#/screens/shared/task/PersonBanner";
import { StarLine } from "#/ui/kit/StarLine";

type Props = { performer: TaskPerformerSummary; onPress?: () => void };

/** Who does the task. */
export const PerformerBanner = ({ performer, onPress }: Props) => (
  <PersonBanner
    name={formatNameWithInitial(performer.firstName, performer.lastNameInitial)}
    avatarUrl={performer.avatarUrl}
    onPress={onPress}
    testID="performer-banner-open"
  >
    <StarLine text={statistics(performer)} variant="label" color="textSecondary" />
  </PersonBanner>
);

function statistics({ ratingAvg, ratingCount, completionRate }: TaskPerformerSummary): string {
  // An average of 4.8 from 12 ratings gives "4.8 (12)". A count of zero is treated like a missing
  // average.
  const rating =
    ratingAvg === null || !ratingCount ? "Без оценок" : `${ratingAvg.toFixed(1)} (${ratingCount})`;
  // An unknown rate is left out, but a rate of 0 is shown as 0%.
  const rate = completionRate === null ? "" : ` · Доводит до конца ${Math.round(completionRate)}%`;
  return rating + rate;
}
