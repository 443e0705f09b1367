import { z } from "zod";
import { dateTime, text } from "../common";
import { changesAnything } from "./common";

/** The categories by which staff sort support tickets. */

export const SupportCategorySchema = z.object({
  code: text({ min: 1, max: 40 }),
  titleRu: text({ min: 1, max: 80 }),
  isActive: z.boolean(),
  sortOrder: z.number().int(),
  createdAt: dateTime(),
});
export type SupportCategory = z.infer<typeof SupportCategorySchema>;

export const ListSupportCategoriesResponseSchema = z.object({
  items: z.array(SupportCategorySchema),
});
export type ListSupportCategoriesResponse = z.infer<typeof ListSupportCategoriesResponseSchema>;

const newTitle = () => text({ trim: true, min: 1, max: 80 });

export const CreateSupportCategoryRequestSchema = z.object({
  code: z.string().regex(/^[A-Z_]{1,40}$/),
  titleRu: newTitle(),
  sortOrder: z.number().int().default(0),
});
export type CreateSupportCategoryRequest = z.infer<typeof CreateSupportCategoryRequestSchema>;

/** A category keeps its code. */
export const UpdateSupportCategoryRequestSchema = z
  .object({
    titleRu: newTitle().optional(),
    isActive: z.boolean().optional(),
    sortOrder: z.number().int().optional(),
  })
  .refine(changesAnything, "Нечего обновлять");
export type UpdateSupportCategoryRequest = z.infer<typeof UpdateSupportCategoryRequestSchema>;
