/*
 * Checks that the held list of documents follows a submission and then an application while the
 * list itself can't be read. It is loaded once before its route is dropped, so later content has
 * to come from the changes themselves.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, asked, ok, render } from "#/testing/hooks";

const { useApplyWithVehicle, usePerformerDocuments, useSubmitDocument } = await import(
  "./admission"
);

/**
 * The rejected document that the submission below replaces.
 */
const document = {
  id: "0b0e2f30-0000-4000-8000-000000000001",
  kind: "osago",
  subcategoryId: "CARGO_TRUCK",
  status: "rejected",
  validUntil: "2031-01-01",
  vehiclePlate: "А123ВС69",
  submittedAt: "2030-01-01T10:00:00Z",
  reviewedAt: null,
  rejectionReasonCode: null,
  rejectionReasonText: null,
  daysUntilExpiry: 365,
};
const admission = {
  subcategoryCode: "CARGO_TRUCK",
  subcategoryName: "Грузовик",
  requiresIp: true,
  requiredKinds: ["osago"],
  missingKinds: [],
  pendingKinds: [],
  ready: false,
  status: "not_applied",
};

it("shows a document that was just sent, even if the list can't be read again", async () => {
  const list = "GET /users/me/performer/documents";
  const sent = { ...document, id: "0b0e2f30-0000-4000-8000-000000000002", status: "uploaded" };
  const changes = {
    "POST /users/me/performer/documents": ok(sent),
    "PATCH /users/me/performer/admissions/CARGO_TRUCK/vehicle": ok({}),
  };
  answer({ ...changes, [list]: ok({ documents: [document], admission: [admission] }) });
  const state = render(usePerformerDocuments);
  await waitFor(() => expect(state.current.data?.documents).toEqual([document]));
  // From here on reading the list fails, while both changes still succeed.
  answer({ ...changes, [list]: "drop" });

  const submission = render(useSubmitDocument);
  // Naming the rejected document as the source makes the new one take its place instead of
  // standing beside it.
  const body = { kind: "osago", subcategoryId: "CARGO_TRUCK", sourceDocumentId: document.id };
  await act(() => submission.current.mutateAsync(body as never));
  expect(state.current.data?.documents).toEqual([sent]);

  const application = render(() => useApplyWithVehicle("CARGO_TRUCK"));
  await act(() => application.current.mutateAsync({ make: "КамАЗ" } as never));
  // The application carries the uploaded document along: it turns from "uploaded" to "pending",
  // and so does the admission.
  expect(state.current.data).toMatchObject({
    documents: [{ id: sent.id, status: "pending" }],
    admission: [{ status: "pending" }],
  });
  expect(asked()).toContain(list);
});
