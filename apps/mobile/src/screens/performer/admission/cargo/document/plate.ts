/* A vehicle's plate: "А123ВС 69", in the Cyrillic letters that look like Latin ones. */

const cyrillic: Partial<Record<string, string>> = {
  A: "А",
  B: "В",
  E: "Е",
  K: "К",
  M: "М",
  H: "Н",
  O: "О",
  P: "Р",
  C: "С",
  T: "Т",
  Y: "У",
  X: "Х",
};

/** A space stands before the region's number. */
const REGION_AT = 6;

export const unmaskVehiclePlate = (text: string): string => text.replace(/\s/g, "");

export function maskVehiclePlate(text: string): string {
  const plate = unmaskVehiclePlate(text.toUpperCase()).replace(
    /[A-Z]/g,
    (letter) => cyrillic[letter] ?? letter,
  );
  return plate.length > REGION_AT
    ? `${plate.slice(0, REGION_AT)} ${plate.slice(REGION_AT)}`
    : plate;
}
