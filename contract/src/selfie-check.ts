/*
 * Defines the contract of a performer's selfie check: its kinds, statuses, reasons, time limits
 * and payloads. A photo travels in two steps. The presign request names the photo's type and the
 * answer carries an upload address and a storage key; once the file is uploaded, the submit
 * request sends that key back. One key schema checks both directions, so a change of the storage
 * path has to be made there. The reason codes come from ./shared.
 */
import { z } from "zod";
import { dateTime, uuid } from "./common";
import {
  PhotoMimeTypeSchema,
  presignedUpload,
  SELFIE_FAILURE_REASON_CODES,
  SELFIE_RETAKE_REASON_CODES,
  type SelfieCheckReasonCode,
} from "./shared";

export const SELFIE_CHECK_KINDS = [
  "baseline",
  "pre_task",
  "in_progress",
  "random",
  "re_verification",
  "first_k_mandatory",
] as const;
export const SelfieCheckKindSchema = z.enum(SELFIE_CHECK_KINDS);
export type SelfieCheckKind = z.infer<typeof SelfieCheckKindSchema>;

export const SELFIE_CHECK_STATUSES = ["pending", "passed", "failed", "retake_required"] as const;
export const SelfieCheckStatusSchema = z.enum(SELFIE_CHECK_STATUSES);
export type SelfieCheckStatus = z.infer<typeof SelfieCheckStatusSchema>;

export const SelfieRetakeReasonCodeSchema = z.enum(SELFIE_RETAKE_REASON_CODES);
export type SelfieRetakeReasonCode = z.infer<typeof SelfieRetakeReasonCodeSchema>;

export const SelfieFailureReasonCodeSchema = z.enum(SELFIE_FAILURE_REASON_CODES);
export type SelfieFailureReasonCode = z.infer<typeof SelfieFailureReasonCodeSchema>;

/**
 * The Record type asks for a label for every code in the shared list, so a code added there stops
 * this from compiling until it gets a text here.
 */
export const SELFIE_CHECK_REASON_LABELS: Record<SelfieCheckReasonCode, string> = {
  face_covered: "Лицо закрыто (шапка, шарф, маска, очки)",
  poor_lighting: "Плохое освещение — лицо не разглядеть",
  face_unclear: "Кадр размыт или не в фокусе",
  face_cropped: "Лицо обрезано рамкой",
  different_person: "На селфи другой человек",
  photo_of_photo: "Снят экран или распечатка, а не живое лицо",
  no_face: "Лица нет в кадре",
  submit_deadline_missed: "Проверка не пройдена в отведённое время",
  submit_refused: "Исполнитель сообщил, что не может пройти проверку",
};

/**
 * `satisfies` checks the code against the failure list but keeps the literal type, so removing
 * "different_person" from that list becomes a compile error.
 */
export const SELFIE_IDENTITY_MISMATCH_CODE = "different_person" satisfies SelfieFailureReasonCode;
export const SELFIE_RETAKE_MAX_ATTEMPTS = 2;
/**
 * In milliseconds: 10 * 60_000 = 600,000, which is ten minutes.
 */
export const SELFIE_RETAKE_DEADLINE_MS = 10 * 60_000;
export const SELFIE_SUBMIT_DEADLINE_MS = 10 * 60_000;

// The performer's side

export const SelfieCheckKeySchema = z
  .string()
  .regex(
    /^passports\/selfies\/[\da-f-]{36}\/[\da-f-]{36}\.(jpg|jpeg|png|webp)$/i,
    "invalid_selfie_check_key",
  );
export type SelfieCheckKey = z.infer<typeof SelfieCheckKeySchema>;

/**
 * A strict object refuses unknown keys instead of dropping them, so a misspelt field is reported.
 */
export const SelfieCheckPresignRequestSchema = z.strictObject({ mimeType: PhotoMimeTypeSchema });
export type SelfieCheckPresignRequest = z.infer<typeof SelfieCheckPresignRequestSchema>;

export const SelfieCheckPresignResponseSchema = presignedUpload(SelfieCheckKeySchema);
export type SelfieCheckPresignResponse = z.infer<typeof SelfieCheckPresignResponseSchema>;

export const SelfieCheckSubmitRequestSchema = z.strictObject({ selfieKey: SelfieCheckKeySchema });
export type SelfieCheckSubmitRequest = z.infer<typeof SelfieCheckSubmitRequestSchema>;

export const SelfieCheckSubmitResponseSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  kind: SelfieCheckKindSchema,
  status: SelfieCheckStatusSchema,
  submittedAt: dateTime(),
});
export type SelfieCheckSubmitResponse = z.infer<typeof SelfieCheckSubmitResponseSchema>;

/** The `details` of an error "SELFIE_CHECK_PENDING": the action waits for a selfie. */
export const SelfieCheckPendingDetailsSchema = z.object({
  selfieCheckId: uuid(),
  submitDeadlineAt: dateTime().nullable(),
});
export type SelfieCheckPendingDetails = z.infer<typeof SelfieCheckPendingDetailsSchema>;

/**
 * The literals pin the one outcome of a decline: another status or reason, or `submitAllowed:
 * false`, fails the parse.
 */
export const SelfieCheckDeclineResponseSchema = z.object({
  selfieCheckId: uuid(),
  status: z.literal("failed"),
  reasonCode: z.literal("submit_refused"),
  submitAllowed: z.literal(true),
});
export type SelfieCheckDeclineResponse = z.infer<typeof SelfieCheckDeclineResponseSchema>;
