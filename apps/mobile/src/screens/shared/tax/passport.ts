import type { MeResponse } from "@quorvel/contract/me";
import type { PassportData } from "@quorvel/contract/shared";
import { dmyToYmd, isPastDate } from "#/ui/form/typed";

/** The passport as it is typed. It is never stored on the device. */
export type PassportFields = {
  middleName: string;
  birthDate: string;
  series: string;
  number: string;
  issuedDate: string;
};

/** The account may already have the date of birth. */
export const blankPassport = (birthDate = ""): PassportFields => ({
  middleName: "",
  birthDate,
  series: "",
  number: "",
  issuedDate: "",
});

export const isComplete = ({ birthDate, series, number, issuedDate }: PassportFields): boolean =>
  isPastDate(birthDate) && series.length === 4 && number.length === 6 && isPastDate(issuedDate);

/** The passport as the request needs it. Null while a date is missing. */
export function passportOf(
  { lastName, firstName }: Pick<MeResponse, "lastName" | "firstName">,
  { middleName, birthDate, series, number, issuedDate }: PassportFields,
): PassportData | null {
  const born = dmyToYmd(birthDate);
  const issued = dmyToYmd(issuedDate);
  if (!born || !issued) return null;
  return {
    lastName,
    firstName,
    ...(middleName.trim() && { middleName: middleName.trim() }),
    birthDate: born,
    series,
    number,
    issuedDate: issued,
  };
}
