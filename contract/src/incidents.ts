import { z } from "zod";
import { dateTime, mapPoint, text, uuid } from "./common";

/** Incidents on the way, which the performer reports. */

export const TaskIncidentReasonSchema = z.enum([
  "breakdown",
  "accident",
  "cargo_damage",
  "cannot_continue",
]);
export type TaskIncidentReason = z.infer<typeof TaskIncidentReasonSchema>;

export const INCIDENT_LABELS: Record<TaskIncidentReason, string> = {
  breakdown: "Поломка",
  accident: "ДТП",
  cargo_damage: "Груз повреждён",
  cannot_continue: "Не могу продолжить",
};

export const TaskIncidentRequestSchema = z.object({
  /** Made by the device. The incident is sent again with this id once its photos are uploaded. */
  id: uuid(),
  reason: TaskIncidentReasonSchema,
  clientRecordedAt: dateTime(),
  location: mapPoint().optional(),
  photos: z
    .array(text({ min: 1, max: 500 }))
    .max(5)
    .default([]),
});
export type TaskIncidentRequest = z.infer<typeof TaskIncidentRequestSchema>;

export const TaskIncidentResponseSchema = z.object({
  incidents: z.array(
    z.object({
      id: uuid(),
      reason: TaskIncidentReasonSchema,
      recordedAt: dateTime(),
      receivedAt: dateTime(),
      location: mapPoint().nullable(),
      photoUrls: z.array(z.url()),
    }),
  ),
});
export type TaskIncidentResponse = z.infer<typeof TaskIncidentResponseSchema>;
