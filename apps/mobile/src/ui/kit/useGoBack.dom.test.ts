import { expect, it, vi } from "vitest";
import { openStack } from "#/testing/stack";

vi.mock("@react-navigation/native", () => import("@react-navigation/core"));
const { useGoBack } = await import("./useGoBack");

it.each([
  ["on top", 2, ["Home", "Cards"]],
  ["below another", 1, ["Home", "CardAdd"]],
])("leaves the caller's screen %s, and no other at a second tap", (_where, at, left) => {
  const stack = openStack(useGoBack, [{ name: "Home" }, { name: "Cards" }, { name: "CardAdd" }]);
  stack.on(at, (goBack) => goBack());
  stack.on(at, (goBack) => goBack());
  expect(stack.names()).toEqual(left);
});
