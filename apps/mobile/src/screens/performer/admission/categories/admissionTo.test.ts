import type { ActiveSubcategory } from "@quorvel/contract/categories";
import type { CargoAdmission } from "@quorvel/contract/performer-documents";
import { expect, test } from "vitest";
import { admissionTo, type Standing } from "./admissionTo";

const entrepreneur: Standing = {
  isIdentityVerified: true,
  isEntrepreneur: true,
  access: undefined,
  cargo: undefined,
};
const truck = { code: "CARGO_TRUCK", requiresProVerification: true } as ActiveSubcategory;
const withStatus = (status?: CargoAdmission["status"]) => ({
  ...entrepreneur,
  cargo: [
    { subcategoryCode: "CARGO_KMU", status: "suspended" },
    { subcategoryCode: "CARGO_TRUCK", status },
  ] as CargoAdmission[],
});

test.each([
  ["a self-employed performer", { ...withStatus("approved"), isEntrepreneur: false }, /только ИП/],
  ["unread documents", entrepreneur, /^$/],
  ["an entry without a status", withStatus(), /^Подать заявку$/],
  ["a review", withStatus("pending"), /^На проверке$/],
  ["an admission", withStatus("approved"), /^Допущен$/],
  ["an admission about to end", withStatus("expiring"), /^Документ истекает$/],
])("cargo opens its admission screen in every state: %s", (_, standing, words) => {
  expect(admissionTo(truck, standing)).toMatchObject({
    label: expect.stringMatching(words),
    opens: ["PerformerCargoAdmission", { subcategoryId: "CARGO_TRUCK" }],
  });
});
