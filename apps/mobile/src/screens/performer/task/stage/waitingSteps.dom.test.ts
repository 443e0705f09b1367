import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { act, renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import {
  type OutboxAction,
  type OutboxItemState,
  type OutboxKind,
  useOutbox,
} from "#/session/outbox";
import { useWithWaitingSteps } from "./useWithWaitingSteps";

const queue = (action: OutboxAction) => act(() => void useOutbox.getState().enqueue(action));

function turn(kind: OutboxKind, state: OutboxItemState) {
  const { items, patch } = useOutbox.getState();
  act(() => {
    for (const item of items) if (item.kind === kind) patch(item.id, { state });
  });
}

test("steps taken without a network count until the server refuses them", () => {
  // The network is back, and nothing has gone out yet.
  const task = { id: "a task", status: "accepted", startedAt: null } as TaskPerformerAcceptedView;
  const { result } = renderHook(() => useWithWaitingSteps(task));
  const location = { lat: 56.8587, lng: 35.9176 };
  queue({ kind: "task.arrive", taskId: "another task", payload: { location } });
  expect(result.current).toBe(task);

  const startedAt = "2026-03-02T09:00:00.000Z";
  const arrival = { payload: { location }, clientRecordedAt: startedAt };
  queue({ kind: "task.arrive", taskId: "a task", ...arrival });
  expect(result.current).toMatchObject({ status: "in_progress", startedAt });
  queue({ kind: "task.complete", taskId: "a task", payload: { completionPhotos: [] } });
  expect(result.current).toMatchObject({ status: "pending_review", startedAt });

  // Without a start there is nothing to report on: the performer arrives anew.
  turn("task.arrive", "conflicted");
  expect(result.current).toBe(task);
  turn("task.arrive", "queued");
  expect(result.current).toMatchObject({ status: "pending_review", startedAt });
  turn("task.complete", "conflicted");
  expect(result.current).toMatchObject({ status: "in_progress", startedAt });
});
