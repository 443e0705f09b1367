import type { RouteCargoMetrics } from "@quorvel/contract/route";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { InfoRow } from "#/ui/kit/InfoRow";

const texts = task_route.cargo_metrics;

type Props = {
  metrics: RouteCargoMetrics | null | undefined;
  /** The cargo is unloaded here; otherwise it is loaded. */
  unloading?: boolean;
  /** Cargo is both loaded and unloaded here, so the line has to say which it means. */
  mixed?: boolean;
};

/** Weight, length and volume of the cargo that is loaded or unloaded at a point. */
export function RouteCargoParameters({ metrics, unloading = false, mixed = false }: Props) {
  if (!metrics) return null;
  const side = unloading ? texts.unloading : texts.loading;
  const line = metricsLine(metrics, unloading);
  return (
    <InfoRow icon="box" tone="primary">
      {mixed ? `${side}\n${line}` : line}
    </InfoRow>
  );
}

function metricsLine(metrics: RouteCargoMetrics, unloading: boolean): string {
  const { weightKg, lengthM, volumeM3 } = metrics;
  return [
    `${unloading ? texts.total_weight : texts.weight}: ${measure(weightKg, texts.kg)}`,
    `${unloading ? texts.max_length : texts.length}: ${measure(lengthM, texts.m)}`,
    `${unloading ? texts.total_volume : texts.volume}: ${measure(volumeM3, texts.m3)}`,
  ].join(" · ");
}

function measure({ value, complete }: RouteCargoMetrics["weightKg"], unit: string): string {
  if (value === null) return texts.unspecified;
  const figure = `${String(value).replace(".", ",")}\u00A0${unit}`;
  return complete ? figure : fill(texts.partial, { value: figure });
}
