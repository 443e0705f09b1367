import {
  type AcceptLegalDocumentRequest,
  AcceptLegalDocumentResponseSchema,
  type LegalDocType,
  LegalDocumentPublicSchema,
  ListCurrentPoliciesResponseSchema,
  ListLegalDocumentVersionsResponseSchema,
} from "@quorvel/contract/legal-documents";
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { ApiError } from "#/base/errors";
import { FRESH_MS } from "./freshness";
import {
  currentPoliciesKey,
  legalDocumentKey,
  legalDocumentVersionKey,
  legalDocumentVersionsKey,
} from "./keys";
import { KEEP_SESSION } from "./request/client";
import { path } from "./request/path";
import { getAs, known, postAs } from "./request/requests";
import { askTwice } from "./request/unanswered";
import { useAction } from "./request/useAction";

/** Everybody may read the documents, so a 401 here doesn't mean that the session has ended. */
const OPEN = KEEP_SESSION;

export const useCurrentPolicies = () =>
  useQuery({
    queryKey: currentPoliciesKey,
    queryFn: () => getAs(ListCurrentPoliciesResponseSchema, "/policies", OPEN),
    staleTime: FRESH_MS.settled,
  });

const currentQuery = (docType: LegalDocType) =>
  queryOptions({
    queryKey: legalDocumentKey(docType),
    queryFn: () => getAs(LegalDocumentPublicSchema, path`/policies/${docType}/current`, OPEN),
    staleTime: FRESH_MS.settled,
    retry: false,
  });

export const useLegalDocumentCurrent = (
  docType: LegalDocType,
  enabled = true,
  staleTime = FRESH_MS.settled,
) => useQuery({ ...currentQuery(docType), enabled, staleTime });

/**
 * For steps that need a consent: gives the cached document, or reads it now. Null means that the
 * server has no such document; any other failure is thrown.
 */
export function useReadLegalDocument() {
  const cache = useQueryClient();
  return (docType: LegalDocType) =>
    cache.ensureQueryData(currentQuery(docType)).catch((error: unknown) => {
      if (isMissing(error)) return null;
      throw error;
    });
}

/** A published edition never changes. */
export const useLegalDocumentVersion = (docType: LegalDocType, version?: string) =>
  useQuery({
    queryKey: legalDocumentVersionKey(docType, version),
    queryFn: () =>
      getAs(
        LegalDocumentPublicSchema,
        path`/policies/${docType}/${known(version, "version")}`,
        OPEN,
      ),
    staleTime: Number.POSITIVE_INFINITY,
    retry: false,
    enabled: Boolean(version),
  });

export const useLegalDocumentVersions = (docType: LegalDocType, enabled = true) =>
  useQuery({
    queryKey: legalDocumentVersionsKey(docType),
    queryFn: () =>
      getAs(ListLegalDocumentVersionsResponseSchema, path`/policies/${docType}/versions`, OPEN),
    staleTime: FRESH_MS.settled,
    retry: false,
    enabled,
  });

/** The server alone records the consent: nothing on this device changes. */
export const useAcceptLegalDocument = () =>
  useAction(({ docType, version }: { docType: LegalDocType } & AcceptLegalDocumentRequest) =>
    askTwice(() =>
      postAs(AcceptLegalDocumentResponseSchema, path`/policies/${docType}/accept`, { version }),
    ),
  );

/** Whether the server has answered that there is no such document. */
export const isMissing = (error: unknown): boolean =>
  error instanceof ApiError &&
  (error.code === "DOCUMENT_NOT_FOUND" || error.code === "DOC_TYPE_UNKNOWN");
