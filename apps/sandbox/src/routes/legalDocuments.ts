import {
  AcceptLegalDocumentRequestSchema,
  AcceptLegalDocumentResponseSchema,
  type LegalDocType,
  LegalDocTypeSchema,
  LegalDocumentPublicSchema,
  ListCurrentPoliciesResponseSchema,
  ListLegalDocumentVersionsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { now } from "../people/person";
import { inForce } from "../policies";
import type { Edition } from "../seed/documents";
import type { World } from "../world";

function knownType(text: string): LegalDocType {
  const docType = LegalDocTypeSchema.safeParse(text);
  if (!docType.success) throw new Refusal(404, "DOC_TYPE_UNKNOWN", "Такого документа нет");
  return docType.data;
}

export function legalDocumentRoutes({ documents }: World) {
  const find = (docType: string, fits: (edition: Edition) => boolean): Edition => {
    const type = knownType(docType);
    const edition = documents.find((each) => each.docType === type && fits(each));
    if (!edition) throw new Refusal(404, "DOCUMENT_NOT_FOUND", "Документ не найден");
    return edition;
  };

  return [
    endpoint({
      method: "GET",
      path: "/policies",
      open: true,
      answer: ListCurrentPoliciesResponseSchema,
    }).handle(() => ({ items: documents.filter(inForce) })),
    endpoint({
      method: "GET",
      path: "/policies/:docType/current",
      open: true,
      answer: LegalDocumentPublicSchema,
    }).handle(({ params }) => find(params.docType, inForce)),
    endpoint({
      method: "GET",
      path: "/policies/:docType/versions",
      open: true,
      answer: ListLegalDocumentVersionsResponseSchema,
    }).handle(({ params }) => {
      const docType = knownType(params.docType);
      return { docType, items: documents.filter((edition) => edition.docType === docType) };
    }),
    endpoint({
      method: "GET",
      path: "/policies/:docType/:version",
      open: true,
      answer: LegalDocumentPublicSchema,
    }).handle(({ params }) =>
      find(params.docType, (edition) => edition.version === params.version),
    ),
    endpoint({
      method: "POST",
      path: "/policies/:docType/accept",
      body: AcceptLegalDocumentRequestSchema,
      answer: AcceptLegalDocumentResponseSchema,
    }).handle(({ params, person, body }) => {
      const { docType, version } = find(
        params.docType,
        (edition) => edition.version === body.version,
      );
      const acceptedAt = now();
      person.accepted.set(docType, { version, acceptedAt });
      if (docType === "geo_integrity_consent") person.me.geoIntegrityConsent = true;
      return { docType, version, acceptedAt };
    }),
  ];
}
