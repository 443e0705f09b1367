import { expect, it, vi } from "vitest";
import { openStack } from "#/testing/stack";

vi.mock("@react-navigation/native", () => import("@react-navigation/core"));
const { useReplaceSelf } = await import("./useReplaceSelf");

type Params = { Home: undefined; Accepted: { taskId: string }; Done: { taskId: string } };

const open = (...routes: { name: keyof Params; params?: object }[]) =>
  openStack(() => useReplaceSelf<Params>(), routes);

const task = { taskId: "1" };
const home = { name: "Home" } as const;
const accepted = { name: "Accepted", params: task } as const;

it("replaces the caller's screen also below other screens, and only once", () => {
  const stack = open(home, accepted, { name: "Done", params: { taskId: "2" } });
  stack.on(1, (replace) => replace("Done", task));
  expect(stack.names()).toEqual(["Home", "Done", "Done"]);
  stack.on(1, (replace) => replace("Home", undefined));
  expect(stack.names()).toEqual(["Home", "Done", "Done"]);
});

it("never leaves the same screen twice in a row", () => {
  const stack = open(home, accepted);
  stack.on(1, (replace) => replace("Home", undefined));
  expect(stack.names()).toEqual(["Home"]);
});
