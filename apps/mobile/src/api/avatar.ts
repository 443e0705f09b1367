import { type AvatarContentType, AvatarFinalizeResponseSchema } from "@quorvel/contract/avatar";
import { changeHeldUser } from "./account";
import { parseResponse } from "./client";
import { openLine } from "./line";
import { useAction } from "./requests";
import { uploadFile } from "./uploads";

type Photo = { uri: string; contentType: AvatarContentType };

/** Gives the person a new face. Whoever signs in meanwhile keeps their own. */
export const useUploadAvatar = () =>
  useAction(async ({ uri, contentType }: Photo) => {
    const line = openLine();
    const s3Key = await uploadFile(line, {
      uri,
      contentType,
      presignPath: "/users/me/avatar/presign",
      presign: { contentType },
      isShown: true,
    });
    const answer = await line.post("/users/me/avatar/finalize", { s3Key });
    const { avatarUrl } = parseResponse(answer, AvatarFinalizeResponseSchema);
    line.check();
    changeHeldUser((user) => ({ ...user, avatarUrl }));
    return avatarUrl;
  });
