/*
 * Checks how a typed plate is displayed, and when typed data and uploads make up a request.
 * `whole` is a complete set of vehicle photos, and the later tests change a few of its properties,
 * so each result depends on that change.
 */
import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import { expect, test } from "vitest";
import { maskVehiclePlate } from "./plate";
import { type DocumentFields, submissionOf } from "./submission";

// "a123bc69" has eight characters, so once its letters are Cyrillic it gets a space after the
// sixth. "z12" keeps its Z, which has no entry in the table, and is too short for a space.
test.each([
  ["a123bc69", "А123ВС 69"],
  ["а 123 вс 169", "А123ВС 169"],
  ["z12", "Z12"],
])("the plate %s reads %s", (typed, shown) => {
  expect(maskVehiclePlate(typed)).toBe(shown);
});

const paper = (id: string) => ({ id, vehiclePlate: "А123ВС69" }) as PerformerDocumentItem;
const [front, back, third] = [{ s3Key: "1" }, { s3Key: "2" }, { s3Key: "3" }];
const fields: DocumentFields = {
  validUntil: "31.12.2027",
  plate: "a123 bc69",
  categories: ["C", "B"],
};

type Input = Parameters<typeof submissionOf>[0];

const whole: Input = {
  kind: "vehicle_photo",
  subcategoryId: "CARGO_TRUCK",
  source: undefined,
  savedSides: [],
  uploads: { front, back, third },
  fields,
  registration: paper("registration"),
};

test.each<[string, Partial<Input>]>([
  ["two sides of a vehicle", { uploads: { front, back } }],
  ["a vehicle without a plate", { registration: undefined }],
  ["a licence without a class", { kind: "driver_license", fields: { ...fields, categories: [] } }],
  ["a policy without its last day", { kind: "osago", fields: { ...fields, validUntil: "31.12" } }],
  [
    "a registration with half a plate",
    { kind: "vehicle_registration", fields: { ...fields, plate: "А123" } },
  ],
])("%s can't be saved", (_, lacking) => {
  // Shows that the input is accepted before the change, so the undefined below comes from what is
  // lacking.
  expect(submissionOf(whole)).toBeDefined();
  expect(submissionOf({ ...whole, ...lacking })).toBeUndefined();
});

test("a corrected document sends only new sides, and names the saved one for the others", () => {
  const source = paper("source");
  // Front and back are saved and only back is uploaded, so the request has `s3KeySecond` and no
  // `s3Key`.
  const corrected: Input = { ...whole, source, savedSides: ["front", "back"], uploads: { back } };
  const sent = { subcategoryId: "CARGO_TRUCK", sourceDocumentId: "source", s3KeySecond: "2" };
  expect(submissionOf({ ...corrected, kind: "driver_license" })).toEqual({
    ...sent,
    kind: "driver_license",
    licenseCategories: ["C", "B"],
    validUntil: "2027-12-31",
  });
  const kind = "vehicle_registration";
  // A registration needs no last day, so an empty one only leaves `validUntil` out of the request.
  expect(submissionOf({ ...corrected, kind, fields: { ...fields, validUntil: "" } })).toEqual({
    ...sent,
    kind,
    vehiclePlate: "А123ВС69",
  });
});
