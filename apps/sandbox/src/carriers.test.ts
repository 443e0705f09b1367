/*
 * Plays two stories about a performer who earns the right to take a task: a carrier with a
 * vehicle, and a specialist with a declaration. The people send requests through `as`, while
 * `control` takes the part of the staff and sets up state. Within a story the steps build on each
 * other, so moving one changes what the later ones meet. The refused attempts in between show
 * which condition is still unmet at that moment.
 */
import type { PerformerDocumentItem, PerformerDocumentsState } from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, IGOR, TIMUR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, upload } = tellStories();
const DOCUMENTS = "/users/me/performer/documents";
const VEHICLE = "/users/me/performer/admissions/CARGO_TRUCK/vehicle";

test("a carrier needs every document to be admitted, and loses the admission with one of them", async () => {
  const igor = await as(IGOR);
  const subcategoryId = "CARGO_TRUCK" as const;
  const photo = (kind: string) => upload(igor, `${DOCUMENTS}/presign`, { kind, subcategoryId });
  const submit = async (kind: string, body: object) =>
    igor("POST", DOCUMENTS, { kind, subcategoryId, ...body });
  const truck = async () => {
    const { admission } = (await igor("GET", DOCUMENTS)).body as PerformerDocumentsState;
    return admission.find(({ subcategoryCode }) => subcategoryCode === subcategoryId);
  };
  const { taskId } = await control.addTask({
    customer: ANNA,
    withRoute: true,
    fields: { subcategoryId },
  });
  const take = () => igor("POST", `/tasks/${taskId}/accept`, {});

  // The driving licence counts for every vehicle, so it isn't missing.
  expect(await truck()).toMatchObject({
    status: "not_applied",
    missingKinds: ["vehicle_registration", "vehicle_photo", "osago"],
  });
  const sides = {
    s3Key: await photo("vehicle_registration"),
    s3KeySecond: await photo("vehicle_registration"),
  };
  const first = await submit("vehicle_registration", { ...sides, vehiclePlate: "а123вс69" });
  const source = { sourceDocumentId: (first.body as PerformerDocumentItem).id };
  // Only the second side is sent again. The first file comes from the source document, so the
  // stored pair becomes the old first key and the new second key.
  const retaken = { ...source, s3KeySecond: await photo("vehicle_registration") };
  const { id: registrationDocumentId, vehiclePlate } = (
    await submit("vehicle_registration", retaken)
  ).body as PerformerDocumentItem;
  // The retaken submission names no plate, so this value was carried over from the source, in
  // capitals although it was typed in small letters.
  expect(vehiclePlate).toBe("А123ВС69");
  const detail = await igor("GET", `${DOCUMENTS}/${registrationDocumentId}`);
  expect(detail.body).toMatchObject({
    fileUrl: expect.stringContaining(sides.s3Key),
    fileSecondUrl: expect.stringContaining(retaken.s3KeySecond),
  });

  // The profile must name the retaken registration. The first one is superseded by now, and an
  // application that points to it would be refused.
  const vehicle = {
    fullName: "Петров Игорь",
    driverLicense: "6912345678",
    make: "ГАЗон Next",
    bodyType: "Фургон",
    capacityTonnes: "5",
    volumeM3: "30",
    registrationDocumentId,
    ownership: 1,
    contractNumber: null,
    contractDate: null,
    vatRate: "none",
  };
  const apply = () => igor("PATCH", VEHICLE, vehicle);
  // The photos and the policy are still absent. `applyWith` checks for an entrepreneur earlier, so
  // this code also shows that Igor passed that check.
  expect(await apply()).toMatchObject({ body: { code: "CARGO_DOCUMENTS_MISSING" } });
  const three = {
    s3Key: await photo("vehicle_photo"),
    s3KeySecond: await photo("vehicle_photo"),
    s3KeyThird: await photo("vehicle_photo"),
  };
  await submit("vehicle_photo", { ...three, registrationDocumentId });
  const policy = { s3Key: await photo("osago"), registrationDocumentId };
  // A policy without an end date is refused before anything is saved, so the same uploaded key
  // serves in the next call.
  expect((await submit("osago", policy)).status).toBe(422);
  await submit("osago", { ...policy, validUntil: "2035-01-31" });
  expect((await apply()).status).toBe(200);
  // The first application turned the uploaded documents into pending ones, so a repeat has nothing
  // new to send.
  expect(await apply()).toMatchObject({ body: { code: "CARGO_ADMISSION_PENDING" } });

  expect(await take()).toMatchObject({ body: { code: "CARGO_VEHICLE_NOT_ELIGIBLE" } });
  await control.reviewAdmission({ phone: IGOR, subcategoryId, approved: true });
  expect(await truck()).toMatchObject({ status: "approved", ready: true, pendingKinds: [] });
  expect(await apply()).toMatchObject({ body: { code: "CARGO_ADMISSION_UNCHANGED" } });
  const osago = { phone: IGOR, subcategoryId, kind: "osago" } as const;
  // The application itself stays approved; the expired policy alone suspends the admission.
  await control.reviewDocument({ ...osago, status: "expired", validUntil: "2026-01-31" });
  expect(await truck()).toMatchObject({ status: "suspended", missingKinds: ["osago"] });
  expect((await take()).status).toBe(403);
  // An expired policy isn't superseded, so the review finds the same document and restores the
  // admission without a new application.
  await control.reviewDocument({ ...osago, status: "approved", validUntil: "2035-01-31" });
  expect((await take()).status).toBe(200);
});

test("access to difficult work takes a declaration and two well-rated tasks", async () => {
  const subcategoryId = "REPAIR_PRO";
  await control.changePerson({
    phone: TIMUR,
    me: { identityVerifiedAt: "2026-12-01T09:00:00Z", npdStatus: "registered" },
  });
  const [anna, timur] = [await as(ANNA), await as(TIMUR)];
  const fields = { category: "REPAIR", subcategoryId };
  const { taskId } = await control.addTask({ customer: ANNA, fields });
  const take = () => timur("POST", `/tasks/${taskId}/accept`, {});
  const form = { experienceOverYear: true, tools: [], description: "Меняю проводку" };
  const declare = () => timur("POST", "/users/me/subcategory-access", { subcategoryId, form });

  expect(await take()).toMatchObject({ body: { code: "PRO_ACCESS_REQUIRED" } });
  expect((await declare()).status).toBe(200);
  expect((await declare()).status).toBe(409);
  expect((await take()).status).toBe(403);
  // Puts the trial at one passed task, so a single real task is enough to reach two.
  await control.changeAccess({
    phone: TIMUR,
    subcategoryId,
    fields: { phase: "trial", trialsPassed: 1 },
  });
  expect((await take()).status).toBe(200);
  await control.moveTask({ taskId, status: "pending_review" });
  await anna("POST", `/tasks/${taskId}/confirm`, {});
  // A rating of 4 still counts as a good one and completes the trial.
  await anna("POST", `/tasks/${taskId}/review`, { rating: 4 });
  expect((await timur("GET", "/users/me/subcategory-access")).body).toMatchObject({
    items: [{ access: { phase: "full", trialsPassed: 2 } }],
  });
});
