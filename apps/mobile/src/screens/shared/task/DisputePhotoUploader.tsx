import { useDisputePhotoPresign } from "#/api/disputes";
import { dispute_open } from "#/i18n/ru/mode/customer/dispute_open";
import { dispute_respond } from "#/i18n/ru/mode/performer/dispute_respond";
import { type PhotoKeys, PhotoKeysField } from "../photos/PhotoKeysField";

type Props = PhotoKeys & { taskId: string; role?: "customer" | "performer" };

const sides = {
  customer: { texts: dispute_open, testPrefix: "cust-dispute-photo" },
  performer: { texts: dispute_respond, testPrefix: "perf-dispute-photo" },
};

/** Photos that the customer or the performer adds to a dispute as evidence. */
export function DisputePhotoUploader({ taskId, role = "performer", ...photos }: Props) {
  const { mutateAsync: presign } = useDisputePhotoPresign(taskId);
  return (
    <PhotoKeysField
      {...photos}
      {...sides[role]}
      name="DisputePhotoUploader"
      presign={(mimeType) => presign({ mimeType })}
    />
  );
}
