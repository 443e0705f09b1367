import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { WebPageProps } from "#/platform/web/webPage.types";
import { AppDialogHost } from "#/ui/dialog/AppDialogHost";
import { PaymentWebView } from "./PaymentWebView";
import type { PaymentState } from "./usePaymentPoll";

vi.mock("react-native-safe-area-context", () => ({
  useSafeAreaInsets: () => ({ top: 0, right: 0, bottom: 0, left: 0 }),
}));

// The navigation without its drawing parts, which only a bundler can load.
vi.mock("@react-navigation/native", () => import("@react-navigation/core"));

// The icons' drawing library can't be loaded outside a bundle.
vi.mock("#/ui/kit/Icon", () => ({ Icon: () => null }));

let page: WebPageProps | undefined;
vi.mock("#/platform/web/webPage", () => ({
  WebPage: (props: WebPageProps) => {
    page = props;
    return null;
  },
}));

const ends: string[] = [];
let polls = 0;

/** Answers the polls in this order. The last answer is repeated. */
function show(answers: (PaymentState | Error)[], paymentUrl = "https://bank.example/pay") {
  const pollFinalize = async () => {
    const answer = answers[Math.min(polls, answers.length - 1)] ?? "pending";
    polls += 1;
    if (answer instanceof Error) throw answer;
    return answer;
  };
  const view = (visible: boolean) => (
    <>
      <PaymentWebView
        visible={visible}
        paymentUrl={paymentUrl}
        pollFinalize={pollFinalize}
        onClose={(outcome) => ends.push(outcome)}
      />
      <AppDialogHost />
    </>
  );
  const { rerender } = render(view(true));
  return { takeAway: () => rerender(view(false)) };
}

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

beforeEach(() => {
  vi.useFakeTimers();
  ends.length = 0;
  polls = 0;
  page = undefined;
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const offline = new Error("offline");

test.each<[string, (PaymentState | Error)[], string, number]>([
  ["succeeds", ["pending", "ready"], "success", 2],
  ["fails", ["pending", "failed"], "fail", 2],
  [
    "succeeds after a long time without a network",
    [...Array(59).fill(offline), "ready"],
    "success",
    60,
  ],
  ["stays open", ["pending"], "fail", 60],
])("a payment that %s", async (_, answers, end, count) => {
  show(answers);
  await pass(count * 4_000 - 1);
  expect(ends).toEqual([]);
  await pass(1);
  expect(ends).toEqual([end]);
  await pass(60_000);
  expect(polls).toBe(count);
});

test("only encrypted pages are loaded; if the first one isn't, the payment ends at once", () => {
  show(["pending"]);
  const isLoaded = (address: string) => page?.mayLoad(address);
  expect(["HTTPS://bank.example", "https://3ds.example:8443/x?y"].every(isLoaded)).toBe(true);
  const refused = [
    "http://bank.example",
    "bank100000000004://pay",
    "intent://x",
    "about:blank",
    "",
  ];
  expect(refused.filter(isLoaded)).toEqual([]);
  cleanup();

  page = undefined;
  show(["pending"], "http://bank.example/pay");
  expect(ends).toEqual(["fail"]);
  expect(page).toBeUndefined();
});

test("a payment that succeeds while the customer is asked about leaving counts once", async () => {
  show(["ready"]);
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(screen.getByText("Отменить оплату?")).toBeTruthy();
  await pass(4_000);
  press("Закрыть");
  await pass(1_000);
  expect(ends).toEqual(["success"]);
});

test("the question about leaving closes with the page", async () => {
  const { takeAway } = show(["pending"]);
  fireEvent.keyDown(document.body, { key: "Escape" });
  takeAway();
  await pass(400);
  expect(screen.queryByText("Отменить оплату?")).toBeNull();
});

test("a page that can't be loaded offers another try and a way out", async () => {
  show(["pending"]);
  act(() => page?.onFailed());
  expect(screen.getByText("Не удалось загрузить страницу банка")).toBeTruthy();
  press("Повторить");
  expect(screen.getByText("Загружаем страницу банка…")).toBeTruthy();
  act(() => page?.onFailed());
  fireEvent.click(screen.getAllByRole("button", { name: "Отмена" }).at(-1) as HTMLElement);
  expect(ends).toEqual(["cancel"]);
});
