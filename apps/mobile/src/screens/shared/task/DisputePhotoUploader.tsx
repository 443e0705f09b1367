import { dispute_open } from "../../../i18n/ru/mode/customer/dispute_open";
import { dispute_respond } from "../../../i18n/ru/mode/performer/dispute_respond";
import { type PhotoKeys, PhotoKeysField } from "../photos/PhotoKeysField";
import { useDisputePhotoUpload } from "./useDisputePhotoUpload";

type Props = PhotoKeys & { taskId: string; role?: "customer" | "performer" };

const sides = {
  customer: { texts: dispute_open, testPrefix: "cust-dispute-photo" },
  performer: { texts: dispute_respond, testPrefix: "perf-dispute-photo" },
};

/** Photos as evidence. */
export function DisputePhotoUploader({ taskId, role = "performer", ...photos }: Props) {
  const { upload } = useDisputePhotoUpload(taskId);
  return (
    <PhotoKeysField
      {...photos}
      {...sides[role]}
      name="DisputePhotoUploader"
      upload={async ({ uri, mimeType }) => ({ key: await upload(uri, mimeType), uri })}
    />
  );
}
