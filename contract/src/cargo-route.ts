import { type CargoPointDetails, CargoPointDetailsSchema } from "./cargo-point";
import { isLoading, isUnloading, type RoutePointOperation } from "./route-operation";

/** A route point as a form holds it: its cargo may be half filled in. */
export type CargoRoutePoint = {
  operation: RoutePointOperation;
  title?: string | null;
  cargo?: Partial<CargoPointDetails> | null;
};

/** `index` is the point's position from 0. */
export type CargoRouteIssue = { index: number; message: string };

/** Reported for the point where a batch is loaded, but the user fixes it where it is unloaded. */
export const BATCH_WITHOUT_UNLOADING = "Выберите точку выгрузки этой партии";

const FIELD_LABELS: Partial<Record<PropertyKey, string>> = {
  places: "количество мест (1–1 000 000)",
  estimatedWeightKg: "ориентировочную массу в кг (положительное число)",
  pickupSeqs: "партии для выгрузки",
  packaging: "упаковку (до 200 символов)",
  dimensions: "размеры (до 200 символов)",
  lengthM: "длину в метрах (положительное число)",
  heightM: "высоту в метрах (положительное число)",
  widthM: "ширину в метрах (положительное число)",
  volumeM3: "объём в м³ (положительное число)",
};

const isBlank = (value: string | null | undefined) => !value?.trim();

function malformedFields(cargo: Partial<CargoPointDetails>): string[] {
  const issues = CargoPointDetailsSchema.safeParse(cargo).error?.issues ?? [];
  return issues.map(({ path }) => {
    const label = path[0] === undefined ? undefined : FIELD_LABELS[path[0]];
    return `Проверьте ${label ?? "сведения о грузе"}`;
  });
}

function loadingGaps(
  { title, cargo }: CargoRoutePoint & { cargo: Partial<CargoPointDetails> },
  rootCargo: boolean,
): string[] {
  const gaps: string[] = [];
  if (isBlank(title)) gaps.push("Укажите название груза");
  if (!cargo.places) gaps.push("Укажите количество мест");
  if (!cargo.estimatedWeightKg) gaps.push("Укажите ориентировочную массу, кг");
  // Undefined means that the form doesn't ask for a length. Null means that it was left empty.
  if (cargo.lengthM !== undefined && !cargo.lengthM && !(rootCargo && cargo.volumeM3)) {
    gaps.push("Укажите длину груза, м");
  }
  if (!cargo.loader) gaps.push("Укажите, кто грузит");
  if (cargo.loader === "third_party" && isBlank(cargo.loaderName)) {
    gaps.push("Укажите название магазина, базы или склада");
  }
  return gaps;
}

function unloadingGaps(cargo: Partial<CargoPointDetails>): string[] {
  const gaps: string[] = [];
  if (cargo.unloader === null) gaps.push("Укажите, кто разгружает");
  if (cargo.unloader === "third_party" && isBlank(cargo.unloaderName)) {
    gaps.push("Укажите, кто выполняет разгрузку");
  }
  if (!cargo.pickupSeqs?.length) gaps.push("Укажите, какой груз разгружаем");
  return gaps;
}

/**
 * What is missing or contradictory in the cargo along a route; an empty list means that all is
 * well. `rootCargo` is a cargo task without a subcategory, whose vehicle the carrier chooses. It
 * may have a volume instead of a length.
 */
export function cargoRouteIssues(
  points: readonly CargoRoutePoint[],
  rootCargo = false,
): CargoRouteIssue[] {
  const issues: CargoRouteIssue[] = [];
  const unloaded = new Set<number>();

  points.forEach((point, index) => {
    const report = (message: string) => issues.push({ index, message });
    const { operation, title, cargo } = point;
    if (!cargo) {
      report("Заполните сведения о грузе");
      return;
    }
    malformedFields(cargo).forEach(report);
    if (isLoading(operation)) loadingGaps({ operation, title, cargo }, rootCargo).forEach(report);
    const batches = cargo.pickupSeqs ?? [];
    if (isUnloading(operation)) {
      unloadingGaps(cargo).forEach(report);
      for (const batch of batches) {
        const source = points[batch - 1];
        if (batch > index || !source || !isLoading(source.operation)) {
          report("Груз должен быть забран на предыдущей точке");
        }
        if (unloaded.has(batch)) report("Партию можно выдать только на одной точке целиком");
        unloaded.add(batch);
      }
    } else if (batches.length > 0) {
      report("На точке погрузки нельзя указать выдаваемый груз");
    }
  });

  points.forEach(({ operation }, index) => {
    if (isLoading(operation) && !unloaded.has(index + 1)) {
      issues.push({ index, message: BATCH_WITHOUT_UNLOADING });
    }
  });
  return issues;
}
