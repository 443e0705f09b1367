/*
 * Checks that changeHeld, called before a query has any data, lets the first request finish and
 * then has it repeated.
 */
import { QueryClient, QueryObserver } from "@tanstack/react-query";
import { expect, it, vi } from "vitest";
import { changeHeld } from "./refresh";

it("a change during a query's first reading doesn't leave its screen without data", async () => {
  const cache = new QueryClient();
  const answers: ((text: string) => void)[] = [];
  const queryFn = () => new Promise<string>((resolve) => answers.push(resolve));
  const shown = new QueryObserver(cache, { queryKey: ["paper"], queryFn });
  const stop = shown.subscribe(() => {});

  // Nothing is held yet, so the change function isn't applied; the new text can come only from the
  // second answer.
  await changeHeld<string>(cache, ["paper"], () => "accepted");
  answers[0]?.("not accepted yet");
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]?.("accepted");
  await vi.waitFor(() => expect(shown.getCurrentResult().data).toBe("accepted"));
  stop();
});
