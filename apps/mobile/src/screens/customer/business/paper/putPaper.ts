import { putFile } from "#/api/request/putFile";
import { ApiError, NetworkError, UploadRefusedError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import type { PickedDocument } from "#/session/pickedDocument";

type Slot = {
  key: string;
  uploadUrl: string;
  headers: Record<string, string>;
  /** What the server wants it to be sent as, where it says so. */
  mimeType?: string;
};

/** Uploads a picked document and gives its key there. */
export const putPaper = (
  { uri, mimeType }: PickedDocument,
  maxBytes: number,
  askForSlot: () => Promise<Slot>,
): Promise<string> =>
  putFile({ uri, contentType: mimeType, maxBytes }, async () => {
    const { key, uploadUrl, headers, mimeType: contentType } = await askForSlot();
    return { s3Key: key, uploadUrl, uploadHeaders: headers, contentType };
  });

/** What neither the server nor the network has refused is the file's own fault: `rule` says which fit. */
export const fileFailureText =
  (rule: string) =>
  (failure: unknown): string =>
    [ApiError, NetworkError, UploadRefusedError].some((kind) => failure instanceof kind)
      ? apiErrorMessage(failure)
      : rule;
