import { fill } from "#/i18n/fill";
import { formatRub } from "#/i18n/money";
import { formatHoursPretty } from "#/i18n/schedule";
import { Text } from "#/ui/kit/Text";

type Props = {
  task: { hourlyRateKop?: number | null | undefined; estimatedHours: number };
  /** With "{{rate}}" and "{{hours}}". */
  text: string;
};

/** The rate and the hours that make up the price of a task that is paid by the hour. */
export function HourlyRate({ task: { hourlyRateKop, estimatedHours }, text }: Props) {
  if (!hourlyRateKop) return null;
  return (
    <Text variant="label" color="textSecondary">
      {fill(text, { rate: formatRub(hourlyRateKop), hours: formatHoursPretty(estimatedHours) })}
    </Text>
  );
}
