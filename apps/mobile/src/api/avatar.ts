import { type AvatarContentType, AvatarFinalizeResponseSchema } from "@quorvel/contract/avatar";
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { randomUuid } from "#/platform/system/uuid";
import { changeHeldUser } from "./account";
import { parseResponse } from "./request/client";
import { openLine } from "./request/line";
import { askTwice } from "./request/unanswered";
import { uploadFile } from "./sending/uploads";

type Photo = { uri: string; contentType: AvatarContentType };

/** Ends without an effect when another user signs in meanwhile. */
async function uploadAvatar({ uri, contentType }: Photo): Promise<string> {
  const line = openLine();
  const s3Key = await uploadFile(line, {
    uri,
    contentType,
    presignPath: "/users/me/avatar/presign",
    presign: { contentType },
    isShown: true,
  });
  const idempotencyKey = randomUuid();
  const answer = await askTwice(() =>
    line.post("/users/me/avatar/finalize", { s3Key }, { idempotencyKey }),
  );
  const { avatarUrl } = parseResponse(answer, AvatarFinalizeResponseSchema);
  line.check();
  changeHeldUser((user) => ({ ...user, avatarUrl }));
  return avatarUrl;
}

const mutationKey = ["avatar"];

export const useUploadAvatar = () => useMutation({ mutationKey, mutationFn: uploadAvatar });

/** True also after the user has left the screen that began the upload and opened it again. */
export const useIsAvatarUploading = (): boolean => useIsMutating({ mutationKey }) > 0;
