import { z } from "zod";
import { calendarDate, personName, positiveDecimal, text, uuid } from "./common";
import { CargoVatRateSchema } from "./shared";

/** The classes of vehicle that carriers are admitted with: a van, a crane truck and a truck. */
export const CargoSubcategorySchema = z.enum(["CARGO_GAZELLE", "CARGO_KMU", "CARGO_TRUCK"]);
export type CargoSubcategory = z.infer<typeof CargoSubcategorySchema>;

/**
 * The carrier's right to the vehicle: 1 owned, 2 owned jointly by spouses, 3 lease, 4 leasing,
 * 5 free use. From 3 on, a contract has to be named.
 */
const VehicleOwnershipSchema = z.literal([1, 2, 3, 4, 5]);
const FIRST_CONTRACT_OWNERSHIP = 3;

export const CargoVehicleProfileSchema = z
  .object({
    fullName: personName(),
    driverLicense: z.string().regex(/^\d{10}$/, "Серия и номер ВУ: 10 цифр"),
    make: text({ trim: true, min: 1, max: 80 }),
    bodyType: text({ trim: true, min: 1, max: 80 }),
    lengthM: positiveDecimal().nullish(),
    widthM: positiveDecimal().nullish(),
    heightM: positiveDecimal().nullish(),
    capacityTonnes: positiveDecimal(),
    volumeM3: positiveDecimal(),
    registrationDocumentId: uuid(),
    ownership: VehicleOwnershipSchema,
    contractNumber: text({ trim: true, min: 1, max: 100 }).nullable(),
    contractDate: calendarDate().nullable(),
    vatRate: CargoVatRateSchema.nullable(),
  })
  .superRefine(({ ownership, contractNumber, contractDate }, ctx) => {
    if (ownership < FIRST_CONTRACT_OWNERSHIP) return;
    const missing = (path: string, message: string) =>
      ctx.addIssue({ code: "custom", path: [path], message });
    if (!contractNumber) missing("contractNumber", "Укажите номер договора-основания");
    if (contractDate === null) missing("contractDate", "Укажите дату договора-основания");
  });
export type CargoVehicleProfile = z.infer<typeof CargoVehicleProfileSchema>;

/** A vehicle that the carrier may take a cargo task with. */
export const CargoVehicleChoiceSchema = z.object({
  subcategoryId: CargoSubcategorySchema,
  registrationDocumentId: uuid(),
  make: z.string(),
  bodyType: z.string().optional(),
  plate: z.string(),
  capacityTonnes: z.string(),
  volumeM3: z.string(),
});
export type CargoVehicleChoice = z.infer<typeof CargoVehicleChoiceSchema>;

export const CARGO_FIT_CONFIRMATION =
  "Выберите машину. Принимая задачу, вы подтверждаете, что машина подходит для этого груза по весу, размерам и типу кузова.";
export const CARGO_ROOT_DESCRIPTION =
  "Опишите груз — задачу увидят перевозчики, у которых подходящая машина. Какой машиной ехать, решает перевозчик.";
export const CARGO_CUSTOMER_GOODS_MESSAGE =
  "Перевозчик везёт ваш груз. Купить и привезти материал (песок, щебень, стройматериалы) через «Кворвел» нельзя — это покупка товара, а не перевозка.";

const normalised = (value: unknown) =>
  typeof value === "string" ? value.trim().replace(/\s+/g, " ") : (value ?? null);

/**
 * Whether two profiles agree on driver and vehicle, so that no new review is needed. The VAT rate
 * isn't reviewed and may differ.
 */
export function sameCargoVehicleProfile(
  a: CargoVehicleProfile | null | undefined,
  b: CargoVehicleProfile | null | undefined,
): boolean {
  if (!a || !b) return false;
  const left: Record<string, unknown> = { ...a, vatRate: null };
  const right: Record<string, unknown> = { ...b, vatRate: null };
  return Object.keys({ ...left, ...right }).every(
    (field) => normalised(left[field]) === normalised(right[field]),
  );
}
