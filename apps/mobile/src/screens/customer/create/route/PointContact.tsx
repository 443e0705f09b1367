/*
 * Edits the name and phone of a point's contact. The name goes through `PointInput`, which reads
 * and writes the draft itself, while the phone is wired by hand because `PhoneInput` takes digits
 * and not a field name.
 */
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { PhoneInput } from "#/ui/kit/PhoneInput";
import { patchPoint } from "./editRoute";
import { PointInput } from "./PointInput";
import { useRoutePoint } from "./useRoutePoint";

type Props = { pointKey: string; index: number };

/** Whom the carrier meets at a point. */
export function PointContact({ pointKey, index }: Props) {
  // A point without a phone gives an empty string, so the input gets a string from the first
  // render on.
  const phone = useRoutePoint(pointKey, (point) => point.contactPhone) ?? "";
  return (
    <>
      <PointInput
        pointKey={pointKey}
        field="contactName"
        label={create.route_contact_name_label}
        placeholder={create.route_contact_name_placeholder}
        maxLength={120}
        testID={`cust-create-route-contact-name-${index}`}
      />
      <PhoneInput
        digits={phone}
        onChange={(contactPhone) => patchPoint(pointKey, { contactPhone })}
        label={create.route_contact_phone_label}
        help={cargo_form.help.phone}
        placeholder={create.route_contact_phone_placeholder}
        testID={`cust-create-route-contact-phone-${index}`}
      />
    </>
  );
}
