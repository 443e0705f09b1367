/*
 * Reads a performer's documents, admissions and cargo vehicle, and sends new documents and
 * applications. Both kinds of change go out with an idempotency key, and a failure is handed on
 * with a way to read from the list whether the change holds after all. After a success the held
 * list is edited in place of a new read, so screens show the result even if the list can't be
 * loaded. The order of the documents matters throughout: the newest comes first.
 */
import {
  CargoVehicleResponseSchema,
  PerformerDocumentDetailSchema,
  type PerformerDocumentItem,
  PerformerDocumentItemSchema,
  type PerformerDocumentPresignRequest,
  PerformerDocumentPresignResponseSchema,
  type PerformerDocumentSubmitRequest,
  type PerformerDocumentsState,
  PerformerDocumentsStateSchema,
} from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoVehicleProfile } from "@quorvel/contract/vehicle";
import { type QueryClient, queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCargoReviewRefresh } from "./cargoReview";
import { FRESH_MS, READ_NOW } from "./freshness";
import { cargoVehicleKey, performerDocumentsKey } from "./keys";
import { apiPatch } from "./request/client";
import { path } from "./request/path";
import { changeHeld } from "./request/refresh";
import { getAs, postAs } from "./request/requests";
import { orWhatHolds } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { useSendOnce } from "./request/useSendOnce";

/* The documents and the vehicle with which a performer applies to carry cargo. */

const DOCUMENTS = "/users/me/performer/documents";

/**
 * Shared by the hook and by `readDocuments`, so that both work on the same cache entry.
 */
const documentsQuery = queryOptions({
  queryKey: performerDocumentsKey,
  queryFn: () => getAs(PerformerDocumentsStateSchema, DOCUMENTS),
  staleTime: FRESH_MS.daily,
});

const isPending = ({ status }: { status?: string | undefined }) => status === "pending";

/** The documents, and the state of the admission for each class of vehicle. */
export function usePerformerDocuments() {
  const query = useQuery(documentsQuery);
  const { documents = [], admission = [] } = query.data ?? {};
  // Before the first answer both lists are empty, which makes this false.
  useCargoReviewRefresh(documents.some(isPending) || admission.some(isPending));
  return query;
}

/** A document with links to its files. The links soon expire, so each use asks for new ones. */
export const usePerformerDocumentDetail = (id: string | undefined) =>
  useQuery({
    queryKey: [...performerDocumentsKey, "detail", id],
    // `enabled` holds back the automatic requests, but a manual `refetch` ignores it, hence the
    // check. It also narrows the type of `id`.
    queryFn: () => {
      if (!id) throw new Error("Document id is required");
      return getAs(PerformerDocumentDetailSchema, path`/users/me/performer/documents/${id}`);
    },
    enabled: Boolean(id),
    staleTime: 0,
    gcTime: 0,
  });

export const useDocumentPresign = () =>
  useAction((body: PerformerDocumentPresignRequest) =>
    postAs(PerformerDocumentPresignResponseSchema, `${DOCUMENTS}/presign`, body),
  );

export function useSubmitDocument() {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  return useAction(
    async (body: PerformerDocumentSubmitRequest) => {
      const { kind, subcategoryId, sourceDocumentId } = body;
      // `orWhatHolds` gets the failure and a way to find the sent document in the list. A document
      // found there stands in for the lost answer.
      const document = await sendOnce(body, (idempotencyKey) =>
        postAs(PerformerDocumentItemSchema, DOCUMENTS, body, { idempotencyKey }).catch((failure) =>
          orWhatHolds(failure, async () => {
            const { documents } = await readDocuments(cache);
            const newest = findDocument(documents, kind, subcategoryId);
            // If the document to be replaced is still the newest, the new one hasn't arrived, and
            // `undefined` says so. With source 1, a list led by 2 yields 2, and one led by 1
            // yields nothing. Without a source, any document found counts as the one sent.
            return newest?.id === sourceDocumentId ? undefined : newest;
          }),
        ),
      );
      // The new document goes to the front because `findDocument` takes the first match. The one
      // it replaces is removed; without a source id nothing is.
      await changeDocuments(cache, ({ documents, ...state }) => ({
        ...state,
        documents: [document, ...documents.filter(({ id }) => id !== sourceDocumentId)],
      }));
      return document;
    },
    [performerDocumentsKey],
  );
}

/**
 * `READ_NOW` is spread last, so its settings win over those of `documentsQuery`.
 */
const readDocuments = (cache: QueryClient) => cache.fetchQuery({ ...documentsQuery, ...READ_NOW });

const changeDocuments = (
  cache: QueryClient,
  change: (state: PerformerDocumentsState) => PerformerDocumentsState,
) => changeHeld(cache, performerDocumentsKey, change);

const vehiclePath = (subcategoryId: string) =>
  path`/users/me/performer/admissions/${subcategoryId}/vehicle`;

/**
 * Built by `queryOptions` so that the key carries the type of its data, and a write under it is
 * checked by the compiler.
 */
const cargoVehicleQuery = (subcategoryId: string) =>
  queryOptions({
    queryKey: cargoVehicleKey(subcategoryId),
    queryFn: () => getAs(CargoVehicleResponseSchema, vehiclePath(subcategoryId)),
  });

/** The vehicle with which the performer last applied for this class. */
export const useCargoVehicle = (subcategoryId: string) =>
  useQuery(cargoVehicleQuery(subcategoryId));

/** Applies with a vehicle. Its uploaded documents go to review with it. */
export function useApplyWithVehicle(subcategoryId: string) {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  return useAction(
    async (vehicle: CargoVehicleProfile) => {
      await sendOnce(vehicle, (idempotencyKey) =>
        apiPatch(vehiclePath(subcategoryId), vehicle, { idempotencyKey }).catch((failure) =>
          orWhatHolds(failure, async () => {
            // `|| undefined` turns `false` into `undefined`, the same sign for "did not arrive"
            // that submitting a document uses.
            const state = await readDocuments(cache);
            return isUnderReview(state, subcategoryId) || undefined;
          }),
        ),
      );
      // The answer to the change isn't used; the vehicle just sent is stored in the shape that the
      // query would return.
      cache.setQueryData(cargoVehicleQuery(subcategoryId).queryKey, { vehicle });
      await changeDocuments(cache, (state) => underReview(state, subcategoryId));
    },
    [performerDocumentsKey, cargoVehicleKey(subcategoryId)],
  );
}

/** Whether a document was uploaded for an application that hasn't been sent yet. */
const isDraft = ({ status, ...document }: PerformerDocumentItem, subcategoryId: string) =>
  status === "uploaded" && serves(document, subcategoryId);

/**
 * A pending admission alone isn't proof, as it may stem from an earlier application. A document
 * still marked "uploaded" shows that the latest one hasn't arrived.
 */
const isUnderReview = (
  { documents, admission }: PerformerDocumentsState,
  subcategoryId: string,
): boolean =>
  admission.some((entry) => entry.subcategoryCode === subcategoryId && isPending(entry)) &&
  !documents.some((document) => isDraft(document, subcategoryId));

/**
 * Repeats on the held list what an application does on the server. A licence that is "uploaded"
 * becomes pending for whichever class is applied for. Documents of other classes and those with
 * another status stay as they are, and the order is kept.
 */
function underReview(
  { documents, admission }: PerformerDocumentsState,
  subcategoryId: string,
): PerformerDocumentsState {
  return {
    documents: documents.map((document) =>
      isDraft(document, subcategoryId) ? { ...document, status: "pending" } : document,
    ),
    admission: admission.map((entry) =>
      entry.subcategoryCode === subcategoryId
        ? { ...entry, status: "pending", ready: false, rejectionReason: null }
        : entry,
    ),
  };
}

/** The driving licence counts for every class of vehicle, any other document for its own. */
export const serves = (
  { kind, subcategoryId }: Pick<PerformerDocumentItem, "kind" | "subcategoryId">,
  subcategory: string,
): boolean => kind === "driver_license" || subcategoryId === subcategory;

/** The newest document of a kind that counts for a class of vehicle. */
export const findDocument = (
  documents: readonly PerformerDocumentItem[],
  kind: PerformerDocumentKind,
  subcategoryId: string,
) =>
  documents.find(
    (each) => each.kind === kind && each.status !== "superseded" && serves(each, subcategoryId),
  );
