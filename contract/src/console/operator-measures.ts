import { z } from "zod";
import { offsetDateTime, text, uuid } from "../common";
import { MyOperatorMeasureSchema } from "../operator-measures";

/** Measures against accounts and the appeals to them, in the administration console. */

export const AdminOperatorMeasureSchema = MyOperatorMeasureSchema.extend({
  userId: uuid(),
  reasonCode: z.string(),
  createdAt: offsetDateTime(),
});
export type AdminOperatorMeasure = z.infer<typeof AdminOperatorMeasureSchema>;

export const ListOperatorMeasuresResponseSchema = z.object({
  items: z.array(AdminOperatorMeasureSchema),
});
export type ListOperatorMeasuresResponse = z.infer<typeof ListOperatorMeasuresResponseSchema>;

export const UpholdMeasureAppealRequestSchema = z.strictObject({
  resolutionNote: text({ trim: true, min: 1, max: 500 }),
});
export type UpholdMeasureAppealRequest = z.infer<typeof UpholdMeasureAppealRequestSchema>;
