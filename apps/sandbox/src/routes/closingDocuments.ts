import {
  DownloadClosingDocumentResponseSchema,
  ListClosingDocumentsQuerySchema,
  ListClosingDocumentsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import { closingDocumentsOf, closingDocumentUrls } from "../papers/closingDocuments";
import { linkEnds } from "../papers/links";
import type { World } from "../world";

export const closingDocumentRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/closing-documents",
    query: ListClosingDocumentsQuerySchema,
    answer: ListClosingDocumentsResponseSchema,
  }).handle(({ person, query: { year, month } }) => ({
    documents: closingDocumentsOf(world, person).filter(
      ({ periodYear, periodMonth }) =>
        (year ?? periodYear) === periodYear && (month ?? periodMonth) === periodMonth,
    ),
  })),
  endpoint({
    method: "GET",
    path: "/users/me/closing-documents/:id/download",
    answer: DownloadClosingDocumentResponseSchema,
  }).handle(({ person, params }) => {
    const document = closingDocumentsOf(world, person).find(({ id }) => id === params.id);
    if (!document) throw notFound("Документ не найден");
    return { ...closingDocumentUrls(world, person, document), expiresAt: linkEnds() };
  }),
];
