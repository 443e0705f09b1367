import { z } from "zod";
import { dateTime, text } from "./common";
import { presignedUpload } from "./shared";

/** A user's picture: ask for an upload address, put the file there, then finalize. */

export const AVATAR_CONTENT_TYPES = ["image/jpeg", "image/png"] as const;
export const AvatarContentTypeSchema = z.enum(AVATAR_CONTENT_TYPES);
export type AvatarContentType = z.infer<typeof AvatarContentTypeSchema>;

export const MAX_AVATAR_BYTES = 2 * 1024 * 1024;

/** What the server may answer to an avatar request, as the error's `code`. */
export const AVATAR_ERROR_CODES = [
  "AVATAR_INVALID_CONTENT_TYPE",
  "AVATAR_PRESIGN_EXPIRED",
  "AVATAR_PRESIGN_NOT_FOUND",
  "AVATAR_ALREADY_FINALIZED",
  "AVATAR_INVALID_IMAGE",
  "AVATAR_TOO_LARGE",
] as const;
export type AvatarErrorCode = (typeof AVATAR_ERROR_CODES)[number];

const avatarKey = () => text({ min: 1, max: 200 });

export const AvatarPresignRequestSchema = z.strictObject({ contentType: AvatarContentTypeSchema });
export type AvatarPresignRequest = z.infer<typeof AvatarPresignRequestSchema>;

export const AvatarPresignResponseSchema = presignedUpload(avatarKey());
export type AvatarPresignResponse = z.infer<typeof AvatarPresignResponseSchema>;

export const AvatarFinalizeRequestSchema = z.strictObject({ s3Key: avatarKey() });
export type AvatarFinalizeRequest = z.infer<typeof AvatarFinalizeRequestSchema>;

export const AvatarFinalizeResponseSchema = z.object({
  avatarUrl: z.url(),
  /** When `avatarUrl` stops working. */
  expiresAt: dateTime(),
});
export type AvatarFinalizeResponse = z.infer<typeof AvatarFinalizeResponseSchema>;

export const AvatarGetResponseSchema = z.object({
  avatarUrl: z.url().nullable(),
  expiresAt: dateTime().nullable(),
});
export type AvatarGetResponse = z.infer<typeof AvatarGetResponseSchema>;
