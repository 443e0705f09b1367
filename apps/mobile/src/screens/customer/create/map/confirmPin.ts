import type { AddressSuggestion } from "@quorvel/contract/geo";
import { addressLineForSubmit } from "#/screens/shared/task/address";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";
import { type CustCreateDraft, useCustCreateDraft } from "../draft";
import { ADDRESS_RADIUS_M, taskPoint } from "../place";
import { patchPoint } from "../route/editRoute";

type PinTarget = {
  /** "route", "meeting", or the task's own place. */
  target?: string;
  routePointKey?: string;
};

/** The draft's changes for the task's own place. If no address was found, the typed one stays. */
export const pinConfirmPatch = (point: GeoPoint, address: AddressSuggestion | null) =>
  ({
    pinnedPoint: point,
    geoSource: "map_pin",
    selectedAddress: address,
    ...(address && { addressInput: address.value }),
  }) satisfies Partial<CustCreateDraft>;

/** Writes the confirmed point into the draft; `address` is the one found at exactly this point. */
export function confirmPin(
  { target, routePointKey }: PinTarget,
  point: GeoPoint,
  address: AddressSuggestion | null,
): void {
  const { set, ...draft } = useCustCreateDraft.getState();
  if (target === "meeting") {
    set("meetingPoint", point);
  } else if (target === "route") {
    if (!routePointKey) return;
    const selectedAddressValue = address?.value;
    patchPoint(routePointKey, {
      location: point,
      address: addressLineForSubmit({ selectedAddressValue, typedAddress: "", point }),
      mapPinAddressResolved: address !== null,
    });
  } else {
    const patch = pinConfirmPatch(point, address);
    set("pinnedPoint", patch.pinnedPoint);
    set("geoSource", patch.geoSource);
    set("selectedAddress", patch.selectedAddress);
    if (patch.addressInput !== undefined) set("addressInput", patch.addressInput);
    // An address of another place would lead the performer there.
    else if (isElsewhere(draft, point)) set("addressInput", "");
    set("pinAddress", address?.value ?? "");
  }
}

function isElsewhere(draft: CustCreateDraft, point: GeoPoint): boolean {
  const { selectedAddress, pinnedPoint, pinAddress } = draft;
  const known = taskPoint({ selectedAddress, pinnedPoint: pinAddress ? pinnedPoint : null });
  return known !== null && haversineMeters(known, point) > ADDRESS_RADIUS_M;
}
