import { act } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import type { useTask } from "#/api/tasks";
import { answer, ok, render } from "#/testing/hooks";

const { useTaskPayment } = await import("./useTaskPayment");

it("a payment isn't shown as failed because of the one before it", async () => {
  const paymentUrl = "https://bank.example/";
  const taskId = "0b0e2f30-0000-4000-8000-000000000001";
  const link = { taskId, paymentStatus: "init", paymentUrl, priceTotalKop: 100_000 };
  answer({ [`POST /tasks/${taskId}/payment-link`]: ok(link) });
  const looks: ((answer: object) => void)[] = [];
  const refetch = () => new Promise((resolve) => looks.push(resolve));
  const payment = render(() =>
    useTaskPayment(taskId, { refetch } as unknown as ReturnType<typeof useTask>),
  );

  act(() => payment.current.close("cancel"));
  // The next payment begins before the task is read after the first one.
  act(() => payment.current.pay());
  await vi.waitFor(() => expect(payment.current.page).toBe(paymentUrl));
  await act(async () => looks[0]?.({}));
  act(() => payment.current.close("success"));
  expect(payment.current.failure).toBeNull();
});
