import { z } from "zod";
import { dateTime, numberFromLiteral, uuid } from "../common";
import { PerformerDocumentItemSchema } from "../performer-documents";
import { PerformerDocumentKindSchema } from "../shared";
import { CargoSubcategorySchema, CargoVehicleProfileSchema } from "../vehicle";
import { pageLimit } from "./common";

/** The carriers who ask to be admitted to cargo work, each with a vehicle in one subcategory. */

export const AdminCargoPerformerSchema = z.object({
  id: uuid(),
  fullName: z.string(),
  phoneMasked: z.string(),
  inn: z.string().nullable(),
  ogrnip: z.string().nullable(),
  ipStatus: z.string().nullable(),
  ipNameMatched: z.boolean(),
  innOwnershipVerified: z.boolean(),
  performerActive: z.boolean(),
  isBlocked: z.boolean(),
  identityVerifiedAt: dateTime().nullable(),
});
export type AdminCargoPerformer = z.infer<typeof AdminCargoPerformerSchema>;

export const AdminCargoAdmissionStatusSchema = z.enum([
  "draft",
  "pending",
  "approved",
  "suspended",
]);
export type AdminCargoAdmissionStatus = z.infer<typeof AdminCargoAdmissionStatusSchema>;

export const AdminCargoAdmissionListQuerySchema = z.object({
  /** Drafts are not listed. */
  status: z.enum(["pending", "approved", "suspended", "all"]).default("pending"),
  offset: numberFromLiteral(z.number().int().min(0).max(100_000)).default(0),
  limit: pageLimit(100, 25),
});
export type AdminCargoAdmissionListQuery = z.infer<typeof AdminCargoAdmissionListQuerySchema>;

export const AdminCargoAdmissionListResponseSchema = z.object({
  items: z.array(
    z.object({
      performerId: uuid(),
      performerName: z.string(),
      performerPhoneMasked: z.string(),
      subcategoryId: CargoSubcategorySchema,
      status: AdminCargoAdmissionStatusSchema,
      submittedAt: dateTime(),
      make: z.string().nullable(),
      vehiclePlate: z.string().nullable(),
    }),
  ),
  /** Null on the last page. */
  nextOffset: z.number().int().nullable(),
});
export type AdminCargoAdmissionListResponse = z.infer<typeof AdminCargoAdmissionListResponseSchema>;

export const AdminCargoAdmissionDetailResponseSchema = z.object({
  /** Other admissions that name the same vehicle. */
  sharedVehicleWith: z
    .array(z.object({ performerId: uuid(), subcategoryId: CargoSubcategorySchema }))
    .optional(),
  admission: z.object({
    performerId: uuid(),
    subcategoryId: CargoSubcategorySchema,
    vehicle: CargoVehicleProfileSchema.nullable(),
    status: AdminCargoAdmissionStatusSchema,
    submittedAt: dateTime().nullable(),
    reviewedAt: dateTime().nullable(),
    rejectionReason: z.string().nullable(),
  }),
  performer: AdminCargoPerformerSchema,
  documents: z.array(PerformerDocumentItemSchema),
  /** What this subcategory asks for. */
  requiredKinds: z.array(PerformerDocumentKindSchema),
});
export type AdminCargoAdmissionDetailResponse = z.infer<
  typeof AdminCargoAdmissionDetailResponseSchema
>;
