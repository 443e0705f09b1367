/*
 * Sums up a collapsed point in one text, operation first and address second, or warns that the
 * address is missing. The text is built inside the store's selector, so draft changes that leave
 * it the same cause no new render.
 */
import { create } from "#/i18n/ru/mode/customer/create";
import { addressLineForDisplay, addressLineForSubmit } from "#/screens/shared/task/address";
import { operationLabels } from "#/screens/shared/task/route/operationLabels";
import { Text } from "#/ui/kit/Text";
import { type CustCreateDraft, useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { WarningNote } from "../sections/PlaceNote";
import { operationAt, resolvedRoutePoint } from "./routePoints";

/** What happens at a point and where, while its card is collapsed. */
export function PointSummary({ index }: { index: number }) {
  const text = useCustCreateDraft((draft) => summaryOf(draft, index));
  if (text === null) return <WarningNote text={create.route_address_missing} />;
  return (
    <Text variant="label" numberOfLines={3}>
      {text}
    </Text>
  );
}

/**
 * Null stands for both a missing point and a point without a place. The first point takes its
 * address from the form's own address block, the others from `point.address`.
 */
function summaryOf(draft: CustCreateDraft, index: number): string | null {
  const point = draft.routePoints[index];
  const place = point && resolvedRoutePoint(point, index, taskPoint(draft));
  if (!point || !place) return null;
  const address = addressLineForSubmit({
    selectedAddressValue: index === 0 ? draft.selectedAddress?.value : null,
    typedAddress: index === 0 ? draft.addressInput : point.address,
    point: place,
  });
  return `${operationLabels[operationAt(point, index)]} · ${addressLineForDisplay(address)}`;
}
