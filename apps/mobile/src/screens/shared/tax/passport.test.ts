import { expect, test } from "vitest";
import { blankPassport, passportOf } from "./passport";

test("sends the account's name with what was typed, and no blank middle name", () => {
  const person = { lastName: "Ким", firstName: "Светлана" };
  const typed = { ...blankPassport("31.12.1990"), series: "6919", number: "123456" };
  const fields = { ...typed, issuedDate: "15.01.2011" };
  const sent = { series: "6919", number: "123456", birthDate: "1990-12-31" };
  const passport = { ...person, ...sent, issuedDate: "2011-01-15" };
  expect(passportOf(person, { ...fields, middleName: "  " })).toEqual(passport);
  expect(passportOf(person, { ...fields, middleName: " Ивановна " })).toEqual({
    ...passport,
    middleName: "Ивановна",
  });
  expect(passportOf(person, typed)).toBeNull();
});
