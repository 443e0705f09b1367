import { randomUUID } from "node:crypto";
import {
  CargoSubcategorySchema,
  CargoVehicleProfileSchema,
  CargoVehicleResponseSchema,
  PerformerDocumentDetailSchema,
  PerformerDocumentItemSchema,
  type PerformerDocumentMimeType,
  PerformerDocumentPresignRequestSchema,
  PerformerDocumentPresignResponseSchema,
  PerformerDocumentSubmitRequestSchema,
  PerformerDocumentsStateSchema,
} from "@quorvel/contract";
import { admissionState, applyWith } from "../carriers/admission";
import { documentDetail, folderOf, submitDocument } from "../carriers/documents";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import type { World } from "../world";

const DOCUMENTS = "/users/me/performer/documents";
const VEHICLE = "/users/me/performer/admissions/:subcategoryId/vehicle";
const MAX_BYTES = 10 * 1024 * 1024;
const EXTENSIONS: Record<PerformerDocumentMimeType, string> = {
  "image/jpeg": "jpg",
  "image/png": "png",
  "image/webp": "webp",
  "application/pdf": "pdf",
};

function knownSubcategory(text: string) {
  const subcategory = CargoSubcategorySchema.safeParse(text);
  if (!subcategory.success) throw notFound("Такого класса машин нет");
  return subcategory.data;
}

export const carrierRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: DOCUMENTS,
    answer: PerformerDocumentsStateSchema,
  }).handle(({ person }) => admissionState(world, person)),
  endpoint({
    method: "POST",
    path: `${DOCUMENTS}/presign`,
    body: PerformerDocumentPresignRequestSchema,
    answer: PerformerDocumentPresignResponseSchema,
  }).handle(({ person, body: { mimeType } }) =>
    world.objects.presign(
      `${folderOf(person)}/${randomUUID()}.${EXTENSIONS[mimeType]}`,
      mimeType,
      MAX_BYTES,
    ),
  ),
  endpoint({
    method: "POST",
    path: DOCUMENTS,
    body: PerformerDocumentSubmitRequestSchema,
    answer: PerformerDocumentItemSchema,
  }).handle(({ person, body }) => submitDocument(world, person, body)),
  endpoint({
    method: "GET",
    path: `${DOCUMENTS}/:id`,
    answer: PerformerDocumentDetailSchema,
  }).handle(({ person, params }) => documentDetail(world, person, params.id)),
  endpoint({
    method: "GET",
    path: VEHICLE,
    answer: CargoVehicleResponseSchema,
  }).handle(({ person, params }) => ({
    vehicle: person.carrier.applications[knownSubcategory(params.subcategoryId)]?.vehicle ?? null,
  })),
  endpoint({
    method: "PATCH",
    path: VEHICLE,
    body: CargoVehicleProfileSchema,
  }).handle(({ person, params, body }) => {
    applyWith(person, knownSubcategory(params.subcategoryId), body);
    return {};
  }),
];
