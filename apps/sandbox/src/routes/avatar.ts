import {
  type AvatarErrorCode,
  AvatarFinalizeRequestSchema,
  AvatarFinalizeResponseSchema,
  AvatarPresignRequestSchema,
  AvatarPresignResponseSchema,
  MAX_AVATAR_BYTES,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { changeMe, type Person } from "../people/person";
import { photoSlot } from "../photos";
import type { World } from "../world";

const LINK_LIFE_MS = 24 * 60 * 60_000;
const folderOf = ({ me }: Person) => `avatars/${me.id}`;

const refuse = (status: number, code: AvatarErrorCode, message: string) =>
  new Refusal(status, code, message);

const isPicture = (bytes: Buffer) => ["ffd8", "8950"].includes(bytes.toString("hex", 0, 2));

export const avatarRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/users/me/avatar/presign",
    body: AvatarPresignRequestSchema,
    answer: AvatarPresignResponseSchema,
  }).handle(({ person, body }) => photoSlot(world, folderOf(person), body.contentType)),
  endpoint({
    method: "POST",
    path: "/users/me/avatar/finalize",
    body: AvatarFinalizeRequestSchema,
    answer: AvatarFinalizeResponseSchema,
  }).handle(({ person, body: { s3Key } }) => {
    const photo = world.objects.get(s3Key);
    if (!photo || !s3Key.startsWith(`${folderOf(person)}/`)) {
      throw refuse(404, "AVATAR_PRESIGN_NOT_FOUND", "Фото не загружено");
    }
    if (photo.bytes.length > MAX_AVATAR_BYTES) {
      throw refuse(413, "AVATAR_TOO_LARGE", "Фото больше 2 МБ");
    }
    if (!isPicture(photo.bytes)) throw refuse(422, "AVATAR_INVALID_IMAGE", "Это не фото");
    const avatarUrl = world.objects.url(s3Key);
    changeMe(person, { avatarUrl });
    return { avatarUrl, expiresAt: new Date(Date.now() + LINK_LIFE_MS).toISOString() };
  }),
];
