import { putFile } from "#/api/request/putFile";
import { ApiError, NetworkError, UploadRefusedError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import type { PickedDocument } from "#/session/pickedDocument";

type Slot = {
  key: string;
  uploadUrl: string;
  headers: Record<string, string>;
  /** The content type that the upload has to have, if the server names one. */
  mimeType?: string;
};

/** Uploads a picked document and returns its storage key. */
export const putPaper = (
  { uri, mimeType }: PickedDocument,
  maxBytes: number,
  askForSlot: () => Promise<Slot>,
): Promise<string> =>
  putFile({ uri, contentType: mimeType, maxBytes }, async () => {
    const { key, uploadUrl, headers, mimeType: contentType } = await askForSlot();
    return { s3Key: key, uploadUrl, uploadHeaders: headers, contentType };
  });

/**
 * If neither the server nor the network has failed, the file itself is wrong: `rule` says which
 * files are allowed.
 */
export const fileFailureText =
  (rule: string) =>
  (failure: unknown): string =>
    [ApiError, NetworkError, UploadRefusedError].some((kind) => failure instanceof kind)
      ? apiErrorMessage(failure)
      : rule;
