import { z } from "zod";
import { cargoPlaces } from "./cargo-point";
import { dateTime, mapPoint, offsetDateTime, personName, phone, text, uuid } from "./common";
import { CargoRequirementsSchema } from "./vehicle-fit";

/** Whose cargo it is: the customer's own or that of their business. */
export const CargoPurposeSchema = z.enum(["personal", "business"]);
export type CargoPurpose = z.infer<typeof CargoPurposeSchema>;

export const CARGO_RECIPIENT_NOT_ALLOWED_MESSAGE =
  "Груз для бизнеса получаете вы сами: передать его другому человеку в этой задаче нельзя";

const taskDetails = {
  version: z.literal(6),
  craneRequired: z.boolean().optional(),
  requirements: CargoRequirementsSchema.optional(),
  shipperFullName: personName(),
  /** Null when the customer receives the cargo. */
  recipient: z.object({ fullName: personName(), phone: phone() }).nullable(),
  accompanyingDocuments: text({ trim: true, max: 1000 }).nullable(),
  nonDangerousDeclared: z.literal(true),
};

/** The cargo of a whole task, as the customer sends it. */
export const CargoTaskDetailsSchema = z
  .object({ ...taskDetails, purpose: CargoPurposeSchema })
  .refine(({ purpose, recipient }) => purpose !== "business" || recipient === null, {
    path: ["recipient"],
    message: CARGO_RECIPIENT_NOT_ALLOWED_MESSAGE,
    params: { code: "CARGO_RECIPIENT_NOT_ALLOWED" },
  });
export type CargoTaskDetails = z.infer<typeof CargoTaskDetailsSchema>;

/** The same in the server's answers, where purpose and phone may be missing. */
export const StoredCargoTaskDetailsSchema = z.object({
  ...taskDetails,
  purpose: CargoPurposeSchema.optional(),
  recipient: z.object({ fullName: z.string(), phone: z.string().nullable() }).nullable(),
});
export type StoredCargoTaskDetails = z.infer<typeof StoredCargoTaskDetailsSchema>;

/** The condition in which the carrier received or delivered a batch. */
export const CargoConditionSchema = z.enum([
  "no_visible_damage",
  "sealed_contents_unchecked",
  "packaging_damaged_cargo_intact",
  "cargo_damaged",
]);
export type CargoCondition = z.infer<typeof CargoConditionSchema>;

export const CARGO_CONDITION_OPTIONS: readonly { value: CargoCondition; label: string }[] = [
  { value: "no_visible_damage", label: "Без видимых повреждений" },
  {
    value: "sealed_contents_unchecked",
    label: "Груз в закрытой упаковке, содержимое не проверялось",
  },
  { value: "packaging_damaged_cargo_intact", label: "Повреждена упаковка, груз внешне цел" },
  { value: "cargo_damaged", label: "Груз повреждён" },
];

export const CARGO_DAMAGE_CONDITIONS: readonly CargoCondition[] = [
  "packaging_damaged_cargo_intact",
  "cargo_damaged",
];

const CargoFactSchema = z.object({
  /** Made by the device, and the same when the fact is sent again. */
  id: uuid(),
  kind: z.enum(["received", "delivered"]),
  clientRecordedAt: offsetDateTime(),
  location: mapPoint(),
  places: cargoPlaces(),
  condition: text({ trim: true, min: 1, max: 500 }).nullable(),
  remarks: text({ trim: true, min: 1, max: 1000 }).nullable(),
  photos: z
    .array(text({ min: 1, max: 200 }))
    .max(5)
    .default([]),
});

export const CargoFactRequestSchema = CargoFactSchema.extend({
  /** The photos follow in a later request for the same fact. */
  photosExpected: z.boolean().optional(),
}).superRefine(({ condition, remarks, photos, photosExpected }, ctx) => {
  const report = (path: string, message: string) =>
    ctx.addIssue({ code: "custom", path: [path], message });
  const known = CargoConditionSchema.safeParse(condition);
  if (!known.success) {
    report("condition", "Выберите состояние груза");
  } else if (CARGO_DAMAGE_CONDITIONS.includes(known.data)) {
    if (!remarks) report("remarks", "Опишите, что именно повреждено");
    if (photos.length === 0 && !photosExpected) {
      report("photos", "Добавьте хотя бы одно фото повреждения");
    }
  }
});
export type CargoFactRequest = z.infer<typeof CargoFactRequestSchema>;

export const CargoFactViewSchema = CargoFactSchema.extend({
  seq: z.number().int().positive(),
  receivedAt: dateTime(),
  photoUrls: z.array(z.string()).default([]),
});
export type CargoFactView = z.infer<typeof CargoFactViewSchema>;
