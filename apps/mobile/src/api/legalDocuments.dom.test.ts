import { waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { answer, asked, render } from "#/testing/hooks";

const { onUnauthorized } = await import("./request/client");
const { useCurrentPolicies } = await import("./legalDocuments");

it("a 401 for a public document doesn't end the session", async () => {
  const signOut = vi.fn();
  onUnauthorized(signOut);
  answer({ "GET /policies": { status: 401 } });
  const policies = render(useCurrentPolicies);
  await waitFor(() => expect(policies.current.isError).toBe(true));
  expect(asked()).toEqual(["GET /policies"]);
  expect(signOut).not.toHaveBeenCalled();
});
